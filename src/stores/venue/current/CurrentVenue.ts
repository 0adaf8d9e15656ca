import { completeVenue, completeVenueEntry, isApproved, isListed } from 'kovan-stadium/venue/complete';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { Base } from 'kovan-state/Base';
import { extendMulti } from 'kovan-state/mixins';
import { dayjs, now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { computed } from 'mobx';
import { stadiumExtends } from './mixins';

const isWechatVenue = ({ is_wechat_stadium }: VenueRecord) => Number(is_wechat_stadium) === 1;

/** The current venue (`info`) and the user's venues (`list`), with getters for their states. */
export class CurrentVenue extends extendMulti(Base<VenueRecord, VenueRecord>, ...stadiumExtends) {
  @computed get has_multi_stadium(): boolean {
    return this.list.data.length > 1;
  }
  @computed get applying_stadium(): VenueRecord | undefined {
    return this.list.data.find((record) => !isApproved(record));
  }
  @computed get hasApply(): boolean {
    return this.list.data.some(({ is_online }) => !is_online);
  }
  @computed get is_apply_stadium(): boolean {
    return !Number(this.info.apply_status);
  }
  /** Id of the venue if players can book it only through WeChat, otherwise 0. */
  @computed get wechatStadiumId(): number {
    const { info } = this;
    const only = this.list.data.length === 1 ? this.list.data[0]! : {};
    if (isWechatVenue(only) && isListed(only)) return Number(only.id);
    return isWechatVenue(info) ? Math.max(0, Number(info.id) || 0) : 0;
  }
  @computed override get is_demo_stadium(): boolean {
    return this.wechatStadiumId === 0 && !isApproved(this.info);
  }
  @computed get getApplyStadiumByList(): VenueRecord | undefined {
    if (Number(this.info.id) > 0) return this.info;
    return this.list.data.length === 1 ? this.list.data[0] : undefined;
  }
  /** Full days since the venue started to take orders. */
  get day(): number {
    const { order_online_time } = this.info;
    return isZero(order_online_time) ? 0 : now().diff(dayjs(order_online_time), 'day');
  }

  /**
   * Whether a venue other than `venueId` is current. If so, messages about `venueId` must not disturb the
   * manager's work at the current venue.
   */
  isAtOtherVenue(venueId: number | string | undefined): boolean {
    return Number(this.info.id) > 0 && Number(this.info.id) !== Number(venueId);
  }

  formatInfo(record: VenueRecord): VenueRecord {
    return Object.assign(record, completeVenueEntry(record));
  }

  /**
   * Adds the app's own fields to the record, and makes the venue current. When the venue changes, all stores
   * clear their old data.
   */
  override setInfo(record?: VenueRecord | null) {
    const former = this.info.id;
    super.setInfo(completeVenue(record ?? {}));
    this.#resetStoresIfChanged(former);
  }

  /**
   * Updates fields of the current venue, in `info` and in its rows in `list`. There is one row for each of
   * the user's roles at the venue.
   */
  updateAttr(fields?: VenueRecord) {
    if (!fields) return;
    const former = this.info.id;
    Object.assign(this.info, fields);
    for (const row of this.list.data) if (row.alias_id === this.info.alias_id) Object.assign(row, fields);
    this.#resetStoresIfChanged(former);
  }

  /** Like `updateAttr`, for any of the user's venues. */
  updateVenue(id: number, fields: VenueRecord) {
    if (Number(this.info.id) === Number(id)) return this.updateAttr(fields);
    for (const row of this.list.data) if (Number(row.id) === Number(id)) Object.assign(row, fields);
  }

  #resetStoresIfChanged(previousId: number | undefined) {
    if ((previousId || 0) === (this.info.id || 0)) return;
    for (const [, store] of this.rootStore.all()) store.resetVenue?.();
  }
}
