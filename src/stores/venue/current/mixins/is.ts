import { isApproved } from 'kovan-stadium/venue/complete';
import { isAIVenue, isAIVenueOnline, isBookedByPhone, takesOnlineOrders } from 'kovan-stadium/venue/modes';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { dayjs, now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { computed } from 'mobx';
import type { VenueClass } from './types';

const groundsForAI = 8;
const countdownDays = 14;

/**
 * Getters and methods that answer yes-or-no questions about a venue: the current one, unless a `record` is
 * passed.
 */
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
      /** Whether one of the user's venues is approved, but its booking mode was never chosen. */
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
        return takesOnlineOrders(record);
      }
      isTelBooking(record: VenueRecord = this.info): boolean {
        return isBookedByPhone(record);
      }

      @computed get is_ai(): boolean {
        return isAIVenue(this.info);
      }
      /** The previous name of `is_ai`. */
      get is_ai_online(): boolean {
        return this.is_ai;
      }
      /** Whether the current venue already runs as an AI venue: its `ai_online_time` has passed. */
      get is_ai_online_with_time(): boolean {
        return isAIVenueOnline(this.info);
      }
      /** Whether the countdown to the venue's first day as an AI venue is running. */
      get ai_online_during(): boolean {
        const { ai_online_time } = this.info;
        if (isZero(ai_online_time)) return false;
        const days = dayjs(ai_online_time).startOf('day').diff(now().startOf('day'), 'day');
        return days >= 0 && days <= countdownDays;
      }

      /** Whether the venue takes orders online. It may also be an AI venue. */
      @computed get is_online(): boolean {
        return takesOnlineOrders(this.info);
      }
      @computed get is_booking_online(): boolean {
        return this.is_online && !this.is_ai;
      }
      @computed get is_demo(): boolean {
        return !this.is_online;
      }
      /**
       * Whether the venue takes orders online, or has done so before. If so, its setup is complete, even if
       * players can now only book by phone.
       */
      @computed get hasOpened(): boolean {
        return this.is_online || !isZero(this.info.order_online_time);
      }
      @computed get is_apply_setting(): boolean {
        return Number(this.info.id) > 0 && !this.hasOpened;
      }
      /**
       * Whether the current venue isn't approved, or there is none. The app then treats it as a demo venue.
       */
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
