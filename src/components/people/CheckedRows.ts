import { observable, runInAction } from 'mobx';

/** Maps player ids to the checked rows. A member's player id is `user_id`, not `id`. */
export type CheckedMap<Row extends object> = Record<number, Row>;

/** The people checked in a list, including those that a search or filter currently hides. */
export class CheckedRows<Row extends object> {
  /** An observable map, so that checking a row only re-renders that row. */
  readonly #ids = observable.map<number, true>();

  /**
   * `map` is the caller's own selection. Its rows are checked initially, and it is updated whenever the
   * selection changes.
   */
  constructor(
    private readonly idOf: (row: Row) => number,
    readonly map: CheckedMap<Row> = {},
  ) {
    runInAction(() => this.#ids.replace(Object.keys(map).map((id) => [Number(id), true])));
  }

  get count() {
    return this.#ids.size;
  }

  /** In ascending order. */
  get ids() {
    return [...this.#ids.keys()].sort((one, other) => one - other);
  }

  readonly has = (row: Row) => this.#ids.has(this.idOf(row));

  readonly toggle = (row: Row) =>
    runInAction(() => {
      const id = this.idOf(row);
      if (this.#ids.delete(id)) delete this.map[id];
      else {
        this.#ids.set(id, true);
        this.map[id] = row;
      }
    });

  clear() {
    for (const id of this.#ids.keys()) delete this.map[id];
    runInAction(() => this.#ids.clear());
  }
}
