import { Base } from 'kovan-state/Base';
import { ifSameUser } from 'kovan-state/scope';
import { safeStorage } from 'kovan-state/userVenueStorage';
import type { Application } from './form/application';

declare module 'kovan-state/rootStore' {
  interface Stores {
    applyTempData: ApplyTempDataStore;
  }
}

type Draft = Partial<Application>;
type FieldNames = readonly (keyof Application)[];

/** Fields for which 0 or an empty string means that nothing was entered. */
const nonZeroFields: FieldNames = [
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

const stadium_base_info_fields: FieldNames = [
  ...nonZeroFields,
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

const stadium_business_info_fields: FieldNames = [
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

function filledFields(draft: Draft, names: FieldNames): Draft {
  const isFilled = (name: keyof Application) => {
    const value = draft[name] ?? null;
    return nonZeroFields.includes(name) ? Number(value) !== 0 : value !== null;
  };
  return Object.fromEntries(names.filter(isFilled).map((name) => [name, draft[name]]));
}

/** Stores on the device what the manager has entered in the application form of a new venue. */
export class ApplyTempDataStore extends Base {
  readonly namespace = 'apply_temporary_data';

  #keyOf(name: string) {
    return this.getKey(`${this.namespace}:${name}`);
  }
  getData(key = 'temp_all', fallback: Draft = {}): Promise<Draft> {
    return safeStorage.get(this.#keyOf(key), fallback);
  }
  saveData(key = 'temp_all', draft: Draft = {}) {
    return safeStorage.set(this.#keyOf(key), draft);
  }
  /**
   * Stores only the fields that the app restores later. These don't include identity card or bank account
   * numbers.
   */
  save(draft: Draft = {}) {
    const names = [...stadium_base_info_fields, ...stadium_business_info_fields];
    return this.saveData('temp_all', this.toJson(filledFields(draft, names)));
  }

  syncStadiumBaseInfo() {
    return this.#fillIn(this.setStadiumBaseInfo);
  }
  syncBusinessInfo() {
    return this.#fillIn(this.setStadiumBaseInfo, this.setBusinessInfo);
  }
  /**
   * Fills in the form with the entries stored on the device, unless the platform is reviewing the application
   * or has rejected something in it.
   */
  async #fillIn(...merges: ((draft: Draft) => void)[]) {
    const draft = await ifSameUser(this.getData());
    const { checking, hasError } = this.rootStore.applyJoinWithNewStadium;
    if (!checking && !hasError) for (const merge of merges) merge(draft);
  }

  setStadiumBaseInfo(draft: Draft = {}) {
    this.rootStore.applyJoinWithNewStadium.syncData(filledFields(draft, stadium_base_info_fields));
  }
  setBusinessInfo(draft: Draft = {}) {
    this.rootStore.applyJoinWithNewStadium.syncData(filledFields(draft, stadium_business_info_fields));
  }
}
