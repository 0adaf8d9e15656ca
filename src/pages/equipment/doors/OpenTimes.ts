import { confirm } from 'kovan-state/alerts';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen } from 'kovan-state/scope';
import { daysText, joinDays, splitDays } from '@/stores/equipment/weekdays';

interface Times {
  start: string;
  end: string;
  /**
   * Weekdays as a sorted string, such as `1,3`, so that choosing the same days in another order isn't a
   * change.
   */
  days: string;
}

const names = {
  start: '今日开门时间',
  end: '今日关门时间',
  days: ({ days }: Times) => `循环周期：${daysText(splitDays(days)) || '无'}`,
};

/** Form for the times at which the door is kept open automatically. */
export class OpenTimes extends RecordForm<Times> {
  /** Whether the venue has set its own times. If false, these are the defaults. */
  readonly isCustom: boolean;
  /** Weekdays in the order in which they were chosen. */
  #chosenDays: number[];

  static async open() {
    const setting = await rootStore.video.getDoorOpenSetting();
    const { start_hour, end_hour, period, is_default = 0 } = setting ?? { is_default: 1 };
    const times = {
      start: start_hour || '12:00',
      end: end_hour || '12:00',
      days: period ?? '',
    };
    return new OpenTimes(times, !Number(is_default));
  }

  private constructor(times: Times, isCustom: boolean) {
    const chosenDays = splitDays(times.days);
    super({ ...times, days: joinDays(chosenDays) });
    this.#chosenDays = chosenDays;
    this.isCustom = isCustom;
  }

  get days() {
    const { days } = this.data;
    return joinDays(this.#chosenDays) === days ? this.#chosenDays : splitDays(days);
  }

  chooseDays(days: number[]) {
    this.#chosenDays = days;
    this.data.days = joinDays(days);
  }

  get fault() {
    return this.data.start > this.data.end && '开始时间不能大于结束时间';
  }

  /** Saves the times, after asking for confirmation. */
  async save() {
    const present = await this.fetchWith('read', () => ifSameScreen(OpenTimes.open())).catch(this.rejectWith);
    if (this.isCustom && !present.isCustom) return this.rejectWith('该设置已被删除');
    if (!(await this.catchUp(present.known, names))) return;
    if (this.fault) return this.rejectWith(this.fault);
    const { start, end } = this.data;
    if (await confirm({ title: `确认修改长开门时间为${start}-${end}？` }))
      await rootStore.video.saveDoorOpenSetting(start, end, this.days.join(), this.saving);
  }

  /** Deletes the times, after asking for confirmation. */
  async remove() {
    if (await confirm({ title: '确认删除该常开门时间设置？', danger: true }))
      await rootStore.video.deleteDoorOpenSetting();
  }
}
