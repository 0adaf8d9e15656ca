import { catchUp, isEdited } from 'kovan-state/catchUp';
import { Failure } from 'kovan-util/failure';
import { formatNumber } from 'kovan-util/number';
import { computed, observable } from 'mobx';
import type { TimerRecord } from '@/stores/equipment/types';
import { daysIn, daysOf, daysText, textOfDays, toggled } from '@/stores/equipment/weekdays';

interface Time {
  hour: number;
  minute: number;
}

const timeOf = (hour: unknown = 0, minute: unknown = 0): Time => ({
  hour: Number(hour),
  minute: Number(minute),
});
const minutesOf = ({ hour, minute }: Time) => hour * 60 + minute;
const textOf = ({ hour, minute }: Time) => [hour, minute].map(formatNumber).join(':');
const readTime = (text: string) => timeOf(...text.split(':'));

const names = {
  weeks: ({ weeks }: TimerDraft['data']) => `每周重复：${daysText(daysIn(weeks))}`,
  start: '开始时间',
  end: '结束时间',
};

/** A light's timer while it is written or changed. */
export class TimerDraft {
  @observable accessor weeks: number[];
  @observable accessor start_time: Time;
  @observable accessor end_time: Time;
  known: TimerDraft['data'];
  sent?: TimerDraft['data'];

  constructor(readonly timer?: TimerRecord) {
    this.weeks = daysOf(timer?.week_days);
    this.start_time = timeOf(timer?.open_time_clock, timer?.open_time_min);
    this.end_time = timeOf(timer?.close_time_clock, timer?.close_time_min);
    this.known = this.data;
  }

  toggleWeek(day: number) {
    this.weeks = toggled(this.weeks, day);
  }

  /** What keeps it from being saved. It ends on the day on which it begins. */
  @computed get fault(): string | undefined {
    if (!this.weeks.length) return '请选择星期';
    return minutesOf(this.start_time) < minutesOf(this.end_time) ? undefined : '开灯时间不能大于结束时间';
  }

  /** The days are one thing, and so is each time: of two changes to it no mixture may come out. */
  get data() {
    return { weeks: textOfDays(this.weeks), start: textOf(this.start_time), end: textOf(this.end_time) };
  }

  set data({ weeks, start, end }) {
    Object.assign(this, { weeks: daysIn(weeks), start_time: readTime(start), end_time: readTime(end) });
  }

  get isChanged() {
    return isEdited<TimerDraft['data']>(this);
  }

  /** For `before` of its save, with the timer as it is by now. */
  async catchUp(timer: Promise<TimerRecord>) {
    const now = timer.then((record) => new TimerDraft(record).data);
    if (!(await catchUp<TimerDraft['data']>(this, now, names))) return false;
    if (this.fault) throw new Failure(this.fault);
    return true;
  }

  /** By which timers with the same days and times are known. */
  get key() {
    const { week_days, ...times } = this.fields;
    return [week_days.sort(), ...Object.values(times)].join();
  }

  get fields() {
    return {
      week_days: [...this.weeks],
      open_time_clock: this.start_time.hour,
      open_time_min: this.start_time.minute,
      close_time_clock: this.end_time.hour,
      close_time_min: this.end_time.minute,
    };
  }
}
