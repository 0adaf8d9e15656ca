import { businessHours, hoursOf, openingRanges } from 'kovan-stadium/venue/hours';
import { isAIVenue } from 'kovan-stadium/venue/modes';
import type { BusinessHourRange } from 'kovan-stadium/venue/types';
import { computed, observableRef } from 'mobx';
import type { VenueClass } from './types';

export const defaultBusinessDate = { clock_start: 8, clock_end: 18 };

/** The venue's opening hours, and how many hours it gains as an AI venue. */
export const stadiumTime = {
  extend: (Store: VenueClass) =>
    class extends Store {
      /** Opening and closing time in whole hours, not a date. Closing at midnight is 0. */
      @observableRef accessor business_date = defaultBusinessDate;

      @computed get clock_start() {
        return Number(this.info.business_clock_start);
      }
      @computed get clock_end() {
        return Number(this.info.business_clock_end) - 1;
      }
      @computed get ori_business_time(): BusinessHourRange[] {
        return openingRanges(this.info);
      }
      @computed get ori_business_time_total(): number {
        return hoursOf(this.ori_business_time);
      }
      @computed get add_business_time(): number {
        if (!this.info.id) return 12;
        return isAIVenue(this.info) ? businessHours(this.info) - this.ori_business_time_total : 0;
      }
    },
};
