import { Base } from 'kovan-state/Base';
import { currentScope, inScope } from 'kovan-state/scope';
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
  /** Its place, from 0, and as it is sorted, from 1. */
  index: number;
  sn: number;
  number: number;
  name: string;
  /** As the venue calls it. */
  alias_name: string;
  alias_id: number;
  /** 0 until it is stored. */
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

const inOrder = (courts: Omit<NewVenueGroundRow, 'index' | 'sn'>[]): NewVenueGroundRow[] =>
  courts.map((court, index) => ({ ...court, index, sn: index + 1 }));

/** The courts of a venue that is being set up, and the copy of them that is edited. */
export class StadiumInfoGroundStore extends Base {
  @observable accessor data: NewVenueGroundRow[] = [];
  @observable accessor temp_data: NewVenueGroundRow[] = [];
  @observable accessor index = 0;
  /** The person has named or sorted the courts of this venue. */
  @observable accessor isEditGround = false;

  setData(courts: NewVenueGroundRow[]) {
    this.data = this.toJson(courts);
    this.temp_data = this.toJson(courts);
  }

  /** New courts follow those that are there. No two share a number, in whatever order they stand. */
  createByNumber(count: number) {
    const first = lastNumber(this.data) + 1;
    const missing = Math.max(0, count - this.data.length);
    const added = Array.from({ length: missing }, (_, place) => newCourt(first + place));
    this.setData(inOrder([...this.data.slice(0, count), ...added]));
  }
  /** A count that is still being typed leaves the courts as they are. */
  createIfNoExist(count: number | string) {
    this.createByNumber(isCount(count) ? Number(count) : this.data.length);
  }

  setAliasName(court: NewVenueGroundRow) {
    return (text: string) => {
      court.alias_name = text;
    };
  }
  toUp(place: number) {
    return () => this.#swap(place - 1);
  }
  toDown(place: number) {
    return () => this.#swap(place);
  }
  #swap(place: number) {
    const { [place]: one, [place + 1]: other } = this.temp_data;
    if (!one || !other) return;
    this.temp_data.splice(place, 2, other, one);
    this.temp_data = inOrder(this.temp_data);
  }
  updateIndex(place: number) {
    this.index = place;
  }

  async fetchEditGroundStatus() {
    this.isEditGround = false;
    this.isEditGround = await inScope(userVenueStorage.getByUser('editGround', false));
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
