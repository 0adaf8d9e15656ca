import { isApproved } from 'kovan-stadium/venue/complete';
import { isAIVenue, isAIVenueOnline, isBookedByPhone, isCooperating } from 'kovan-stadium/venue/modes';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { dayjs, now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { computed } from 'mobx';
import type { VenueClass } from './types';

const groundsForAI = 8;
const daysBeforeAI = 14;

/** Yes or no about the current venue, or about a record that is given. */
export const stadiumIs = {
  extend: (Store: VenueClass) =>
    class extends Store {
      isRoleByName(record: VenueRecord = this.info, name = '馆长'): boolean {
        return record.role_name === name;
      }
      isManager(record: VenueRecord = this.info): boolean {
        return this.isRoleByName(record);
      }
      isShopKeeper(record: VenueRecord = this.info): boolean {
        return this.isRoleByName(record, '店长');
      }
      isMangerOrShopKeeper(record: VenueRecord = this.info): boolean {
        return this.isManager(record) || this.isShopKeeper(record);
      }
      isCurrent(record: VenueRecord): boolean {
        return record.store_id === this.info.store_id;
      }

      @computed get hasManager(): boolean {
        return this.list.data.some((record) => this.isManager(record));
      }
      /** An approved venue whose ways of booking have never been chosen. */
      @computed get hasStadiumSetting(): boolean {
        return this.list.data.some(({ is_online, online_status }) => is_online && !Number(online_status));
      }

      @computed get isAudit(): boolean {
        return !this.info.is_online;
      }
      @computed get isApplySetting(): boolean {
        return Number(this.info.id) > 0 && Boolean(this.info.is_online);
      }

      @computed get bill_notice(): boolean {
        return Boolean(this.info.setting?.bill_notice);
      }
      @computed get kiko_robot(): boolean {
        return Boolean(this.info.setting?.kiko_robot);
      }
      @computed get join_talk(): boolean {
        return Boolean(this.info.setting?.join_talk);
      }

      isAI(record: VenueRecord = this.info, withTime = false): boolean {
        return withTime ? isAIVenueOnline(record) : isAIVenue(record);
      }
      isCooperate(record: VenueRecord = this.info): boolean {
        return isCooperating(record);
      }
      isTelBooking(record: VenueRecord = this.info): boolean {
        return isBookedByPhone(record);
      }

      /** The current venue is an AI venue. */
      @computed get is_ai(): boolean {
        return isAIVenue(this.info);
      }
      /** The same, by its former name. */
      get is_ai_online(): boolean {
        return this.is_ai;
      }
      /** And its first day as one has come. */
      get is_ai_online_with_time(): boolean {
        return isAIVenueOnline(this.info);
      }
      /** The countdown to its first day as an AI venue is on. */
      get ai_online_during(): boolean {
        const { ai_online_time } = this.info;
        if (isZero(ai_online_time)) return false;
        const days = dayjs(ai_online_time).startOf('day').diff(now().startOf('day'), 'day');
        return days >= 0 && days <= daysBeforeAI;
      }

      /** Takes orders online, whether it is an AI venue or not. */
      @computed get is_online(): boolean {
        return isCooperating(this.info);
      }
      @computed get is_booking_online(): boolean {
        return this.is_online && !this.is_ai;
      }
      @computed get is_demo(): boolean {
        return !this.is_online;
      }
      /** It takes orders online, or has taken them: who has chosen the phone since isn't setting up his venue. */
      @computed get hasOpened(): boolean {
        return this.is_online || !isZero(this.info.order_online_time);
      }
      @computed get is_apply_setting(): boolean {
        return Number(this.info.id) > 0 && !this.hasOpened;
      }
      /** What somebody without an approved venue looks at. */
      @computed get is_demo_stadium(): boolean {
        return !isApproved(this.info);
      }
      @computed get is_demo_stadium_or_online(): boolean {
        return this.is_demo_stadium || this.hasOpened;
      }

      isShowNav(record: VenueRecord = this.info): boolean {
        return [1, 2].includes(Number(record.lng_lat_level));
      }

      isLessThanOnlineTime(record: VenueRecord, time: string | Date): boolean {
        const { order_online_time } = record;
        return !isZero(order_online_time) && dayjs(order_online_time).isAfter(time, 'second');
      }
      is_less_than_online_time(time: string | Date): boolean {
        return this.isLessThanOnlineTime(this.info, time);
      }

      @computed get canUpdateToAI(): boolean {
        return Number(this.info.ground_count) >= groundsForAI;
      }
    },
};
