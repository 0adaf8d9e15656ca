import { Base } from 'kovan-state/Base';
import { yearMonthPicker } from 'kovan-state/picker/pickers';
import { currentScope } from 'kovan-state/scope';
import { type Dayjs, dayjs, thisMonth, today } from 'kovan-util/clock';
import { months } from 'kovan-util/date';
import { ignoreFailure } from 'kovan-util/failure';
import { observable, observableRef } from 'mobx';

/** A range of days as "YYYY-MM-DD". Includes both ends. */
export interface DayRange {
  from: string;
  to: string;
}

export const rangeKinds = { month: 0, nextWeek: 1, custom: 2 } as const;
type RangeKind = (typeof rangeKinds)[keyof typeof rangeKinds];

const maxDays = 60;

const dayFromToday = (days: number) => dayjs(today()).add(days, 'day').format('YYYY-MM-DD');

export const daysOfMonth = (month: Dayjs): DayRange => ({
  from: month.format('YYYY-MM-01'),
  to: month.endOf('month').format('YYYY-MM-DD'),
});

/**
 * The range of days for which a page shows statistics. It moves with the current date until the manager
 * chooses other days.
 */
export class DateRangeStore<Info extends object = object> extends Base<Info> {
  @observable accessor selected_type: RangeKind = rangeKinds.month;
  /** "YYYY-MM"; empty for the current month. */
  @observable accessor month = '';
  @observableRef accessor custom: DayRange | undefined;

  get types(): { id: RangeKind; label: string }[] {
    const month = this.#month();
    return [
      {
        id: rangeKinds.month,
        label: month.format('YYYY-MM') === thisMonth() ? '本月' : months[month.month()],
      },
      { id: rangeKinds.nextWeek, label: '未来七天' },
      { id: rangeKinds.custom, label: '自定义' },
    ];
  }

  get range(): DayRange {
    if (this.selected_type === rangeKinds.nextWeek) return { from: dayFromToday(1), to: dayFromToday(8) };
    if (this.selected_type === rangeKinds.custom)
      return this.custom ?? { from: dayFromToday(-7), to: dayFromToday(0) };
    return daysOfMonth(this.#month());
  }
  get from(): string {
    return this.range.from;
  }
  get to(): string {
    return this.range.to;
  }

  params(withTimes = false) {
    const { from, to } = this.range;
    return {
      ...(withTimes ? { from: `${from} 00:00:00`, to: `${to} 23:59:59` } : { from, to }),
      date_start: from,
      date_end: to,
      stadium_id: currentScope().venue,
    };
  }

  /**
   * Returns the tap handler that selects a type of range. Tapping the month again while it is selected opens
   * the month picker.
   */
  setType(id: RangeKind) {
    return () => {
      if (id === rangeKinds.month && id === this.selected_type) return this.tapSelectMonth();
      this.selected_type = id;
    };
  }

  async tapSelectMonth() {
    const picked = await ignoreFailure(yearMonthPicker.pickerWith(this.from));
    if (picked) this.month = picked.join('-');
  }

  /** Returns the tap handler for the start or the end of the custom range. */
  tapSelectCustom(isStart = true) {
    return async () => {
      if (this.selected_type !== rangeKinds.custom) return;
      const end = isStart ? 'from' : 'to';
      const { picker } = this.rootStore;
      const day = await ignoreFailure(
        picker.date({ defaultValue: this[end], enableString: true, fromYear: 2019 }),
      );
      if (!day) return;
      const range = { ...this.range, [end]: day };
      const days = dayjs(range.to).diff(range.from, 'day');
      if (days < 0) this.toast('“开始时间”不能大于“结束时间”');
      else if (days >= maxDays) this.toast(`最多只能选择${maxDays}天`);
      else this.custom = range;
    };
  }

  override resetUser() {
    this.custom = undefined;
  }

  #month() {
    return dayjs(`${this.month || thisMonth()}-01`);
  }
}
