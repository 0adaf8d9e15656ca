import type { Navigator } from 'kovan-state/navigator';
import { observable, toJS } from 'mobx';
import { groundName, lastNumber } from '@/stores/venue/business/grounds';
import type { GroundEntry } from '@/stores/venue/business/types';

/** Saves the courts and closes the page. If that fails, shows the error and rejects. */
export type SaveGrounds = (
  grounds: GroundEntry[],
  page: Pick<Navigator, 'goBack'>,
  hasRemoved: boolean,
) => Promise<unknown>;

/** An editable copy of a venue's courts, to rename, move and replace them. */
export class EditableGrounds {
  @observable accessor groundList: GroundEntry[];
  hasRemoved = false;
  readonly #initialJson: string;
  #counter: number;

  constructor(grounds: GroundEntry[]) {
    this.#initialJson = JSON.stringify(grounds);
    this.groundList = JSON.parse(this.#initialJson);
    this.#counter = lastNumber(grounds);
  }

  get plainGrounds(): GroundEntry[] {
    return toJS(this.groundList);
  }

  get isChanged(): boolean {
    return JSON.stringify(this.groundList) !== this.#initialJson;
  }

  /** The first court without a name, or else the first whose name is already taken. */
  get faultyGround(): GroundEntry | undefined {
    const names = this.groundList.map(({ name }) => name);
    return (
      this.groundList.find(({ name }) => !name) ??
      this.groundList.find(({ name }, at) => names.indexOf(name) < at)
    );
  }

  get fault(): string | undefined {
    const { faultyGround } = this;
    return faultyGround && (faultyGround.name ? '“名称”不能重复' : '“场地名称”不能为空');
  }

  move(at: number, by: 1 | -1) {
    const list = this.groundList.slice();
    if (!list[at + by]) return;
    list.splice(at + by, 0, ...list.splice(at, 1));
    this.groundList = list;
  }

  /**
   * Returns the number for a court that replaces another. Each call returns a new number, even if the last
   * one wasn't used.
   */
  takeNumber(): number {
    this.#counter = Math.max(this.#counter, lastNumber(this.groundList)) + 1;
    return this.#counter;
  }

  /** Removes the court and adds a new one at the end, so that the number of courts stays the same. */
  replace(ground: GroundEntry, number: number) {
    const added = { index: number, name: groundName(number), sort: number, sn: number };
    this.groundList = [...this.groundList.filter((other) => other !== ground), added];
    this.hasRemoved = true;
  }
}
