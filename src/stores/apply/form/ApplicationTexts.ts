import { Base } from 'kovan-state/Base';
import { dayjs, now } from 'kovan-util/clock';
import { isoDate, isZero } from 'kovan-util/date';
import { leadingNumber } from 'kovan-util/number';
import type { AreaFields } from 'kovan-util/region';
import { regionsIfLoaded } from 'kovan-util/regionLazy';
import { computed, observable } from 'mobx';
import { type Application, blankApplication } from './application';
import { cooperateTypes, managerTypes, months } from './applyFormOptions';

const optionName = (names: string[], code: number | string, fallback: string) =>
  names[Number(code) - 1] ?? fallback;

/**
 * A venue's application to join the platform, with methods that format its values for display. There are two
 * copies of it: `data`, as loaded or last saved, and `temp_data`, which the manager is editing.
 */
export class ApplicationTexts extends Base {
  /** The venue's application, as loaded or last saved. */
  @observable accessor data: Application = blankApplication();
  /** The copy of `data` that the manager is editing. */
  @observable accessor temp_data: Application = blankApplication();

  @computed get has_data(): boolean {
    return Number(this.data.id) > 0;
  }
  get checking(): boolean {
    return Number(this.data.apply_status) === 1;
  }
  get checked(): boolean {
    return Number(this.data.apply_status) === 2;
  }
  get check_failed(): boolean {
    return Number(this.data.apply_status) === 3;
  }

  /** Labels of the pictures that the application still lacks. */
  @computed get warningArr(): string[] {
    const { identity_card_pic_arr: card, business_license_arr: licence, stadiumMediaList } = this.data;
    const pictures = {
      身份证正面: card[0],
      身份证反面: card[1],
      营业执照: licence[0],
      法人手持营业执照: licence[1],
      场馆照片: stadiumMediaList.length,
    };
    return Object.entries(pictures).flatMap(([label, picture]) => (picture ? [] : label));
  }
  /** Whether there is no picture. `path` may also be two paths joined by a comma. */
  isEmptyImage(path?: string | null): boolean {
    return !path?.replace(',', '');
  }

  isSelectedManagerTypes(id: number): boolean {
    return managerTypes.some((type) => type.id === id);
  }
  isChecked(tagId: number): boolean {
    return this.temp_data.tag_ids.includes(tagId);
  }
  /** Number of promotional stickers for the venue: one for each court, plus those for prominent places. */
  get totalCount(): number {
    const { ground_count, publicity_material_count } = this.temp_data;
    return leadingNumber(ground_count) + leadingNumber(publicity_material_count);
  }

  monthText(month: number, fallback = ''): string {
    return optionName(months, month, fallback);
  }
  cooperateTypeText(type: number | string, fallback = ''): string {
    return optionName(cooperateTypes, type, fallback);
  }
  relationText({ emergency_relation }: Application): string {
    return optionName(this.rootStore.stadiumManager.relations, emergency_relation, '');
  }

  /** Days since the application was created. */
  get day(): number {
    return now().diff(this.data.created_time, 'day');
  }
  get apply_date(): string {
    return isoDate(this.data.created_time).replaceAll('-', '.');
  }
  /** Returns how many whole months of the lease have passed. `leaseTimeEnd` returns how many are left. */
  businessTimeMonth({ rent_date_start }: Application): number | '' {
    return isZero(rent_date_start) ? '' : Math.max(0, now().diff(rent_date_start, 'month'));
  }
  leaseTimeEnd({ rent_date_end }: Application): number | '' {
    return isZero(rent_date_end) ? '' : Math.max(0, dayjs(rent_date_end).diff(now(), 'month'));
  }

  /**
   * Returns the names of the province, city and county. Empty until the table of regions has loaded, which
   * `fetchInfo` waits for.
   */
  areaText(form: AreaFields, separator = '-'): string {
    return regionsIfLoaded()?.areaText(form, separator) ?? '';
  }
  fullAddr(form: Application): string {
    const area = this.areaText(form);
    return area && form.stadium_addr && area + form.stadium_addr;
  }
}
