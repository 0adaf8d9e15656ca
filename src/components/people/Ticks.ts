import { observable, runInAction } from 'mobx';

/** By the player's id, for members too. */
export type CheckedMap<Row extends object> = Record<number, Row>;

/** Who is ticked in a list, whatever it shows at present. */
export class Ticks<Row extends object> {
  /** Being a map, it tells a row only of its own tick. */
  readonly #ids = observable.map<number, true>();

  /** The map is the opener's, and is kept up to date. */
  constructor(
    private readonly idOf: (row: Row) => number,
    readonly map: CheckedMap<Row> = {},
  ) {
    runInAction(() => this.#ids.replace(Object.keys(map).map((id) => [Number(id), true])));
  }

  get count() {
    return this.#ids.size;
  }

  /** In rising order. */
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
