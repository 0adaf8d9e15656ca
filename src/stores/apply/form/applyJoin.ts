import { ifSameVenue } from 'kovan-state/scope';
import { nullIfRefused } from 'kovan-util/apiResult';
import { ignoreFailure } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { computed } from 'mobx';
import { applyRecordApi } from '../applyRecordApi';
import type { Field } from './ApplyFormBase';
import { blankApplication, yuanFields } from './application';
import type { StoredApplication } from './formService';
import { MarkedForm } from './MarkedForm';
import { fieldKinds } from './typing';

declare module 'kovan-state/rootStore' {
  interface Stores {
    applyJoin: ApplyJoinStore;
    applyJoinWithNewStadium: ApplyJoinStore;
  }
}

const blank: Record<string, unknown> = blankApplication();

/** Returns the fields whose values differ from those of a blank form. */
const filledFields = (record: object) =>
  Object.fromEntries(
    Object.entries(record).filter(([name, value]) => ![null, '', blank[name]].includes(value)),
  );

/**
 * Returns the fields that `record`, another record of the venue, has in common with an application. Leaves
 * out amounts of money, because the two records use different units.
 */
const sharedFields = (record?: object | null) =>
  Object.fromEntries(
    Object.entries(filledFields(record ?? {})).filter(
      ([name]) => name in blank && name !== 'id' && !(yuanFields as readonly string[]).includes(name),
    ),
  );

/** The application form of the current venue, or of a new one. */
export class ApplyJoinStore extends MarkedForm {
  protected override readonly kinds = { ...fieldKinds, stadium_size: 'whole' } as const;

  constructor(readonly is_new_stadium = false) {
    super();
  }

  /**
   * Whether the platform is reviewing the application. Also true for a rejected application without any items
   * to fix.
   */
  override get checking(): boolean {
    return [1, 3].includes(Number(this.data.apply_status)) && !this.hasError;
  }
  @computed get apply_is_principal(): boolean {
    return this.temp_data.principal_name === this.temp_data.identity_card_name;
  }
  get is_own_stadium(): boolean {
    return Number(this.temp_data.stadium_type) === 1;
  }
  get is_rent_stadium(): boolean {
    return !this.is_own_stadium;
  }

  /** Also stores the entries for a new venue on the device, once the typed text has been formatted. */
  protected override afterEdit(field: Field) {
    super.afterEdit(field);
    if (this.is_new_stadium)
      ignoreFailure(ifSameVenue(delay(100)).then(() => this.rootStore.applyTempData.save(this.temp_data)));
  }

  protected override loadStored() {
    return nullIfRefused(super.loadStored());
  }

  /**
   * Combines the user's application with the platform's other records about the current venue. Leaves the
   * application out if it is for another venue.
   */
  protected override async complete(stored: StoredApplication | null): Promise<StoredApplication> {
    const { stadium, user } = this.rootStore;
    const { info } = stadium;
    const { apply_id, apply_status, name, addr, province_id, city_id, county_id, ground_count } = info;
    const isForThisVenue = !info.id || Number(stored?.id) === Number(apply_id);
    const record = isForThisVenue
      ? null
      : (await nullIfRefused(applyRecordApi.getApplyRecordInfo(info.id))).data;
    return {
      principal_name: user.info.name,
      ...sharedFields(info.detail),
      ...sharedFields(record),
      id: apply_id,
      apply_status,
      province_id,
      city_id,
      county_id,
      ground_count,
      stadium_name: name,
      stadium_addr: addr,
      ...(isForThisVenue && filledFields(stored ?? {})),
    };
  }

  resetVenue() {
    this.reset();
  }
}
