import type { Navigator } from 'kovan-state/navigator';
import { observable, toJS } from 'mobx';
import { groundName, lastNumber } from '@/stores/venue/business/grounds';
import type { GroundEntry } from '@/stores/venue/business/types';

/** Saves the list and closes the page; or tells that it failed, and rejects. */
export type SaveGrounds = (
  grounds: GroundEntry[],
  page: Pick<Navigator, 'goBack'>,
  hasRemoved: boolean,
) => Promise<unknown>;

/** A copy of a venue's grounds while they are renamed, moved and replaced. */
export class GroundNumbering {
  @observable accessor groundList: GroundEntry[];
  hasRemoved = false;
  readonly #given: string;
  #counter: number;

  constructor(grounds: GroundEntry[]) {
    this.#given = JSON.stringify(grounds);
    this.groundList = JSON.parse(this.#given);
    this.#counter = lastNumber(grounds);
  }

  get plain(): GroundEntry[] {
    return toJS(this.groundList);
  }

  get isChanged(): boolean {
    return JSON.stringify(this.groundList) !== this.#given;
  }

  /** The first ground without a name, or else the first that repeats one. */
  get faulty(): GroundEntry | undefined {
    const names = this.groundList.map(({ name }) => name);
    return (
      this.groundList.find(({ name }) => !name) ??
      this.groundList.find(({ name }, at) => names.indexOf(name) < at)
    );
  }

  get fault(): string | undefined {
    const { faulty } = this;
    return faulty && (faulty.name ? '“名称”不能重复' : '“场地名称”不能为空');
  }

  move(at: number, by: 1 | -1) {
    const list = this.groundList.slice();
    if (!list[at + by]) return;
    list.splice(at + by, 0, ...list.splice(at, 1));
    this.groundList = list;
  }

  /** The number for a ground that replaces another. Once offered, it is used up. */
  takeNumber(): number {
    this.#counter = Math.max(this.#counter, lastNumber(this.groundList)) + 1;
    return this.#counter;
  }

  /** The count stays: for a ground that goes, a new one comes at the end. */
  replace(ground: GroundEntry, number: number) {
    const added = { index: number, name: groundName(number), sort: number, sn: number };
    this.groundList = [...this.groundList.filter((other) => other !== ground), added];
    this.hasRemoved = true;
  }
}
