import { inScope } from 'kovan-state/scope';
import { unlessRefused } from 'kovan-util/apiResult';
import { quietly } from 'kovan-util/failure';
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

/** What says more than the blank form. */
const given = (record: object) =>
  Object.fromEntries(
    Object.entries(record).filter(([name, value]) => ![null, '', blank[name]].includes(value)),
  );

/** What another record of the venue has in common with its application. It counts its amounts otherwise. */
const sharedBy = (record?: object | null) =>
  Object.fromEntries(
    Object.entries(given(record ?? {})).filter(
      ([name]) => name in blank && name !== 'id' && !(yuanFields as readonly string[]).includes(name),
    ),
  );

/** The application of the current venue, or that of a new one. */
export class ApplyJoinStore extends MarkedForm {
  protected override readonly kinds = { ...fieldKinds, stadium_size: 'whole' } as const;

  constructor(readonly is_new_stadium = false) {
    super();
  }

  /** One that was refused is still to be decided anew, unless its marks say what to mend. */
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

  /** What is entered for a new venue is kept on the device, once the text has been put in order. */
  protected override afterEdit(field: Field) {
    super.afterEdit(field);
    if (this.is_new_stadium)
      quietly(inScope(delay(100)).then(() => this.rootStore.applyTempData.save(this.temp_data)));
  }

  protected override readStored() {
    return unlessRefused(super.readStored());
  }

  /** The person's application may be another venue's, and may lack what the platform knows of this one. */
  protected override async complete(stored: StoredApplication | null): Promise<StoredApplication> {
    const { stadium, user } = this.rootStore;
    const { info } = stadium;
    const { apply_id, apply_status, name, addr, province_id, city_id, county_id, ground_count } = info;
    const isOwn = !info.id || Number(stored?.id) === Number(apply_id);
    const record = isOwn ? null : (await unlessRefused(applyRecordApi.getApplyRecordInfo(info.id))).data;
    return {
      principal_name: user.info.name,
      ...sharedBy(info.detail),
      ...sharedBy(record),
      id: apply_id,
      apply_status,
      province_id,
      city_id,
      county_id,
      ground_count,
      stadium_name: name,
      stadium_addr: addr,
      ...(isOwn && given(stored ?? {})),
    };
  }

  resetVenue() {
    this.reset();
  }
}
