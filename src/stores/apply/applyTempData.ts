import { Base } from 'kovan-state/Base';
import { forUser } from 'kovan-state/scope';
import { kept } from 'kovan-state/userVenueStorage';
import type { Application } from './form/application';

declare module 'kovan-state/rootStore' {
  interface Stores {
    applyTempData: ApplyTempDataStore;
  }
}

type Draft = Partial<Application>;
type Names = readonly (keyof Application)[];

/** 0 or an empty text says nothing here. */
const neverEmpty: Names = [
  'province_id',
  'province_name',
  'city_id',
  'city_name',
  'county_id',
  'county_name',
  'stadium_addr',
  'stadium_phone',
  'cooperate_sign_ways',
];

const stadium_base_info_fields: Names = [
  ...neverEmpty,
  'stadium_name',
  'other_order_ways_arr',
  'ground_count',
  'ground_height_low',
  'ground_height_high',
  'stadium_size',
  'stadium_floor',
  'stadium_type',
  'rent_date_start',
  'rent_date_end',
  'apply_status',
];

const stadium_business_info_fields: Names = [
  'business_license_pic',
  'business_license_person_pic',
  'legal_representative',
  'legal_phone',
  'business_units',
  'principal_identity_card_pic_contrary',
  'principal_identity_card_pic_positive',
  'principal_identity_card_person_pic',
  'principal_name',
  'principal_phone',
  'principal_role_desc',
];

function told(draft: Draft, names: Names): Draft {
  const isTold = (name: keyof Application) => {
    const value = draft[name] ?? null;
    return neverEmpty.includes(name) ? Number(value) !== 0 : value !== null;
  };
  return Object.fromEntries(names.filter(isTold).map((name) => [name, draft[name]]));
}

/** Keeps on the device what was entered for a new venue. */
export class ApplyTempDataStore extends Base {
  readonly namespace = 'apply_temporary_data';

  #keyOf(name: string) {
    return this.getKey(`${this.namespace}:${name}`);
  }
  getData(key = 'temp_all', fallback: Draft = {}): Promise<Draft> {
    return kept.get(this.#keyOf(key), fallback);
  }
  saveData(key = 'temp_all', draft: Draft = {}) {
    return kept.set(this.#keyOf(key), draft);
  }
  /** Only what can be filled in again: no numbers of identity cards or bank accounts. */
  save(draft: Draft = {}) {
    const names = [...stadium_base_info_fields, ...stadium_business_info_fields];
    return this.saveData('temp_all', this.toJson(told(draft, names)));
  }

  syncStadiumBaseInfo() {
    return this.#fillIn(this.setStadiumBaseInfo);
  }
  syncBusinessInfo() {
    return this.#fillIn(this.setStadiumBaseInfo, this.setBusinessInfo);
  }
  /** What the platform holds or has marked is never replaced. */
  async #fillIn(...merges: ((draft: Draft) => void)[]) {
    const draft = await forUser(this.getData());
    const { checking, hasError } = this.rootStore.applyJoinWithNewStadium;
    if (!checking && !hasError) for (const merge of merges) merge(draft);
  }

  setStadiumBaseInfo(draft: Draft = {}) {
    this.rootStore.applyJoinWithNewStadium.syncData(told(draft, stadium_base_info_fields));
  }
  setBusinessInfo(draft: Draft = {}) {
    this.rootStore.applyJoinWithNewStadium.syncData(told(draft, stadium_business_info_fields));
  }
}
