import { businessTimeOf, settingOf } from 'kovan-stadium/venue/complete';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { VenueClass } from './types';

/** Methods that add the app's own fields to a venue's record, in place. */
export const stadiumFormat = {
  extend: (Store: VenueClass) =>
    class extends Store {
      formatSetting(record: VenueRecord = this.info): VenueRecord {
        record.setting ??= settingOf(record);
        return record;
      }

      formatOriginBusinessTime(record: VenueRecord = this.info): VenueRecord {
        const ranges = businessTimeOf(record);
        if (ranges) record.ori_business_time = ranges;
        return record;
      }
    },
};
