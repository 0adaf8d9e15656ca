import { isBookedByPhone, isBookedOnline } from 'kovan-stadium/venue/modes';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { regionsIfLoaded } from 'kovan-util/regionLazy';
import { computed } from 'mobx';
import type { VenueClass } from './types';

const defaultDetailImage = '/assets/c/stadium/default_detail.png';
const defaultListImage = '/assets/c/stadium/default_list.png';

const mediaPaths = ({ media }: VenueRecord) => (media ? media.split(',').filter(Boolean) : []);

/** Texts and pictures of a venue. */
export const stadiumBase = {
  extend: (Store: VenueClass) =>
    class extends Store {
      @computed get name(): string {
        return this.info.name || '';
      }

      cover(record: VenueRecord = this.info, detail = false): string {
        const [first = detail ? defaultDetailImage : defaultListImage] = mediaPaths(record);
        return this.rootStore.file.commonUrl(first);
      }

      @computed get medias(): string[] {
        const uploaded = mediaPaths(this.info);
        return (uploaded.length ? uploaded : [defaultDetailImage]).map((path) =>
          this.rootStore.file.commonUrl(path),
        );
      }

      fullAddr(record: VenueRecord = this.info): string {
        const { province_id, city_id, county_id, addr = '' } = record;
        const [, city = '', county = ''] =
          regionsIfLoaded()?.getNamesByIds(province_id, city_id, county_id) ?? [];
        return city + county + addr;
      }

      bookingText(record: VenueRecord = this.info): string | undefined {
        if (isBookedOnline(record)) return '飞秒订场';
        return isBookedByPhone(record) ? '立即订场' : undefined;
      }
    },
};
