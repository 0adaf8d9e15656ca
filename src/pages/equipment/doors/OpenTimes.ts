import { confirm } from 'kovan-state/alerts';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { whileHere } from 'kovan-state/scope';
import { daysText } from '@/stores/equipment/weekdays';

interface Times {
  start: string;
  end: string;
  /** One thing, as the servers write it: in the order in which they were chosen. */
  days: string;
}

const daysIn = (text: string) => (text ? text.split(',').map(Number) : []);
const sorted = (text: string) => daysIn(text).sort().join();
/** Their order alone is no change. */
const asIn = (other: string, text: string) => (sorted(text) === sorted(other) ? other : text);

const names = {
  start: '今日开门时间',
  end: '今日关门时间',
  days: ({ days }: Times) => `循环周期：${daysText(daysIn(days)) || '无'}`,
};

/** When the gate stands open by itself, while it is edited. */
export class OpenTimes extends RecordForm<Times> {
  /** No: they are the usual ones. */
  readonly isOwn: boolean;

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
    super(times);
    this.isOwn = isOwn;
  }

  get days() {
    return daysIn(this.data.days);
  }

  chooseDays(days: number[]) {
    this.data.days = asIn(this.known.days, days.join());
  }

  get fault() {
    return this.data.start > this.data.end && '开始时间不能大于结束时间';
  }

  /** Asks first. */
  async save() {
    const present = await this.fetchWith('read', () => whileHere(OpenTimes.open())).catch(this.rejectWith);
    if (this.isOwn && !present.isOwn) return this.rejectWith('该设置已被删除');
    const { known } = present;
    const now = { ...known, days: asIn(this.data.days, known.days) };
    if (!(await this.catchUp(now, names))) return;
    if (this.fault) return this.rejectWith(this.fault);
    const { start, end, days } = this.data;
    if (await confirm({ title: `确认修改长开门时间为${start}-${end}？` }))
      await this.saving(rootStore.video.saveDoorOpenSetting(start, end, days));
  }

  /** Asks first. */
  async remove() {
    if (await confirm({ title: '确认删除该常开门时间设置？', danger: true }))
      await rootStore.video.deleteDoorOpenSetting();
  }
}
