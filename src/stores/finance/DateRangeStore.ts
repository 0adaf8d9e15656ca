import { Base } from 'kovan-state/Base';
import { yearMonthPicker } from 'kovan-state/picker/pickers';
import { currentScope } from 'kovan-state/scope';
import { type Dayjs, dayjs, thisMonth, today } from 'kovan-util/clock';
import { months } from 'kovan-util/date';
import { quietly } from 'kovan-util/failure';
import { observable, observableRef } from 'mobx';

/** Days as "YYYY-MM-DD", both included. */
export interface Range {
  from: string;
  to: string;
}

export const rangeKinds = { month: 0, nextWeek: 1, custom: 2 } as const;
type RangeKind = (typeof rangeKinds)[keyof typeof rangeKinds];

const longest = 60;

const dayIn = (days: number) => dayjs(today()).add(days, 'day').format('YYYY-MM-DD');

export const daysOfMonth = (month: Dayjs): Range => ({
  from: month.format('YYYY-MM-01'),
  to: month.endOf('month').format('YYYY-MM-DD'),
});

/** The days that a page's figures are of. What the manager hasn't picked follows the clock. */
export class DateRangeStore<Info extends object = object> extends Base<Info> {
  @observable accessor selected_type: RangeKind = rangeKinds.month;
  /** "YYYY-MM"; empty for the current one. */
  @observable accessor month = '';
  @observableRef accessor custom: Range | undefined;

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

  get range(): Range {
    if (this.selected_type === rangeKinds.nextWeek) return { from: dayIn(1), to: dayIn(8) };
    if (this.selected_type === rangeKinds.custom) return this.custom ?? { from: dayIn(-7), to: dayIn(0) };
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

  /** Answers the tap on a kind; a second one on the month opens its wheels. */
  setType(id: RangeKind) {
    return () => {
      if (id === rangeKinds.month && id === this.selected_type) return this.tapSelectMonth();
      this.selected_type = id;
    };
  }

  async tapSelectMonth() {
    const picked = await quietly(yearMonthPicker.pickerWith(this.from));
    if (picked) this.month = picked.join('-');
  }

  /** Answers the tap on an end of the custom range. */
  tapSelectCustom(isStart = true) {
    return async () => {
      if (this.selected_type !== rangeKinds.custom) return;
      const end = isStart ? 'from' : 'to';
      const { picker } = this.rootStore;
      const day = await quietly(picker.date({ defaultValue: this[end], enableString: true, fromYear: 2019 }));
      if (!day) return;
      const range = { ...this.range, [end]: day };
      const days = dayjs(range.to).diff(range.from, 'day');
      if (days < 0) this.toast('“开始时间”不能大于“结束时间”');
      else if (days >= longest) this.toast(`最多只能选择${longest}天`);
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
