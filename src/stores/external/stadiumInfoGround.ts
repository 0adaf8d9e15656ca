import { Base } from 'kovan-state/Base';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { observable } from 'mobx';
import { isCount } from '../venue/business/checks';
import { lastNumber } from '../venue/business/grounds';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumInfoGround: StadiumInfoGroundStore;
  }
}

export const courtName = (number: number) => `${number}号场`;

interface NewVenueGroundRow {
  /** 0-based index of the court; `sn` is the same, but 1-based. */
  index: number;
  sn: number;
  number: number;
  name: string;
  /** The venue's own name for the court. */
  alias_name: string;
  alias_id: number;
  /** 0 until the court has been saved. */
  id: number;
  stadium_id: number;
}

const newCourt = (number: number) => ({
  number,
  name: courtName(number),
  alias_name: '',
  alias_id: number,
  id: 0,
  stadium_id: currentScope().venue,
});

const withIndices = (courts: Omit<NewVenueGroundRow, 'index' | 'sn'>[]): NewVenueGroundRow[] =>
  courts.map((court, index) => ({ ...court, index, sn: index + 1 }));

/**
 * The courts of a venue that is being set up (`data`), and the copy of them that is being edited
 * (`temp_data`).
 */
export class StadiumInfoGroundStore extends Base {
  @observable accessor data: NewVenueGroundRow[] = [];
  @observable accessor temp_data: NewVenueGroundRow[] = [];
  @observable accessor index = 0;
  /** Whether the user has renamed or sorted this venue's courts. */
  @observable accessor isEditGround = false;

  setData(courts: NewVenueGroundRow[]) {
    this.data = this.toJson(courts);
    this.temp_data = this.toJson(courts);
  }

  /**
   * Sets the number of courts. New courts are added at the end, and their numbers follow the highest one in
   * use.
   */
  createByNumber(count: number) {
    const first = lastNumber(this.data) + 1;
    const missingCount = Math.max(0, count - this.data.length);
    const added = Array.from({ length: missingCount }, (_, offset) => newCourt(first + offset));
    this.setData(withIndices([...this.data.slice(0, count), ...added]));
  }
  /**
   * Like `createByNumber`, but leaves the courts unchanged if `count` isn't valid yet because it is still
   * being typed.
   */
  createIfNoExist(count: number | string) {
    this.createByNumber(isCount(count) ? Number(count) : this.data.length);
  }

  setAliasName(court: NewVenueGroundRow) {
    return (text: string) => {
      court.alias_name = text;
    };
  }
  toUp(courtIndex: number) {
    return () => this.#swap(courtIndex - 1);
  }
  toDown(courtIndex: number) {
    return () => this.#swap(courtIndex);
  }
  #swap(index: number) {
    const { [index]: one, [index + 1]: other } = this.temp_data;
    if (!one || !other) return;
    this.temp_data.splice(index, 2, other, one);
    this.temp_data = withIndices(this.temp_data);
  }
  updateIndex(newIndex: number) {
    this.index = newIndex;
  }

  async fetchEditGroundStatus() {
    this.isEditGround = false;
    this.isEditGround = await ifSameVenue(userVenueStorage.getByUser('editGround', false));
  }
  async setEditGroundStatus() {
    this.isEditGround = true;
    await userVenueStorage.setByUser('editGround', true);
  }
  submit() {
    this.setData(this.temp_data);
    return this.setEditGroundStatus();
  }

  resetVenue() {
    this.setData([]);
    this.index = 0;
    this.isEditGround = false;
  }
}
