import { completeVenue, completeVenueEntry, isApproved, isListed } from 'kovan-stadium/venue/complete';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { Base } from 'kovan-state/Base';
import { extendMulti } from 'kovan-state/mixins';
import { dayjs, now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { computed } from 'mobx';
import { stadiumExtends } from './mixins';

const isWechatVenue = ({ is_wechat_stadium }: VenueRecord) => Number(is_wechat_stadium) === 1;

/** The current venue and the person's venues, and in which state they are. */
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
  /** The id of a venue that players book through WeChat only, 0 for any other. */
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
  /** Whole days since it takes orders. */
  get day(): number {
    const { order_online_time } = this.info;
    return isZero(order_online_time) ? 0 : now().diff(dayjs(order_online_time), 'day');
  }

  /** Another venue is current: news of this one must not disturb the work there. */
  worksAtOtherThan(venueId: number | string | undefined): boolean {
    return Number(this.info.id) > 0 && Number(this.info.id) !== Number(venueId);
  }

  formatInfo(record: VenueRecord): VenueRecord {
    return Object.assign(record, completeVenueEntry(record));
  }

  /** Every record that becomes current is completed here; another venue's empties what the former one left. */
  override setInfo(record?: VenueRecord | null) {
    const former = this.info.id;
    super.setInfo(completeVenue(record ?? {}));
    this.#leave(former);
  }

  /** Writes fields into the current venue and into its rows in the list at once. */
  updateAttr(fields?: VenueRecord) {
    if (!fields) return;
    const former = this.info.id;
    Object.assign(this.info, fields);
    for (const row of this.list.data) if (row.alias_id === this.info.alias_id) Object.assign(row, fields);
    this.#leave(former);
  }

  /** As `updateAttr`, for any of the person's venues. */
  updateVenue(id: number, fields: VenueRecord) {
    if (Number(this.info.id) === Number(id)) return this.updateAttr(fields);
    for (const row of this.list.data) if (Number(row.id) === Number(id)) Object.assign(row, fields);
  }

  #leave(former: number | undefined) {
    if ((former || 0) === (this.info.id || 0)) return;
    for (const [, store] of this.rootStore.all()) store.resetVenue?.();
  }
}
