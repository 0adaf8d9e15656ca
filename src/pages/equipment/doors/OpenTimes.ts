import { confirm } from 'kovan-state/alerts';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { whileHere } from 'kovan-state/scope';
import { daysIn, daysText, textOfDays } from '@/stores/equipment/weekdays';

interface Times {
  start: string;
  end: string;
  /** One thing, in whatever order they were chosen. */
  days: string;
}

const names = {
  start: '今日开门时间',
  end: '今日关门时间',
  days: ({ days }: Times) => `循环周期：${daysText(daysIn(days)) || '无'}`,
};

/** When the gate stands open by itself, while it is edited. */
export class OpenTimes extends RecordForm<Times> {
  /** No: they are the usual ones. */
  readonly isOwn: boolean;
  /** In the order in which they were chosen. */
  #chosen: number[];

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

  private constructor(times: Times, isOwn: boolean) {
    const chosen = daysIn(times.days);
    super({ ...times, days: textOfDays(chosen) });
    this.#chosen = chosen;
    this.isOwn = isOwn;
  }

  get days() {
    const { days } = this.data;
    return textOfDays(this.#chosen) === days ? this.#chosen : daysIn(days);
  }

  chooseDays(days: number[]) {
    this.#chosen = days;
    this.data.days = textOfDays(days);
  }

  get fault() {
    return this.data.start > this.data.end && '开始时间不能大于结束时间';
  }

  /** Asks first. */
  async save() {
    const present = await this.fetchWith('read', () => whileHere(OpenTimes.open())).catch(this.rejectWith);
    if (this.isOwn && !present.isOwn) return this.rejectWith('该设置已被删除');
    if (!(await this.catchUp(present.known, names))) return;
    if (this.fault) return this.rejectWith(this.fault);
    const { start, end } = this.data;
    if (await confirm({ title: `确认修改长开门时间为${start}-${end}？` }))
      await rootStore.video.saveDoorOpenSetting(start, end, this.days.join(), this.saving);
  }

  /** Asks first. */
  async remove() {
    if (await confirm({ title: '确认删除该常开门时间设置？', danger: true }))
      await rootStore.video.deleteDoorOpenSetting();
  }
}
