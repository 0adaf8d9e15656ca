import { catchUp, isEdited } from 'kovan-state/catchUp';
import { Failure } from 'kovan-util/failure';
import { formatNumber } from 'kovan-util/number';
import { computed, observable } from 'mobx';
import type { TimerRecord } from '@/stores/equipment/types';
import { bitsToDays, daysText, joinDays, splitDays, toggleDay } from '@/stores/equipment/weekdays';

interface Time {
  hour: number;
  minute: number;
}

const timeOf = (hour: unknown = 0, minute: unknown = 0): Time => ({
  hour: Number(hour),
  minute: Number(minute),
});
const minutesOf = ({ hour, minute }: Time) => hour * 60 + minute;
const timeText = ({ hour, minute }: Time) => [hour, minute].map(formatNumber).join(':');
const parseTime = (text: string) => timeOf(...text.split(':'));

const names = {
  weeks: ({ weeks }: TimerDraft['data']) => `每周重复：${daysText(splitDays(weeks))}`,
  start: '开始时间',
  end: '结束时间',
};

/** A light's timer while it is added or edited. */
export class TimerDraft {
  @observable accessor weeks: number[];
  @observable accessor start_time: Time;
  @observable accessor end_time: Time;
  known: TimerDraft['data'];
  sent?: TimerDraft['data'];

  constructor(readonly timer?: TimerRecord) {
    this.weeks = bitsToDays(timer?.week_days);
    this.start_time = timeOf(timer?.open_time_clock, timer?.open_time_min);
    this.end_time = timeOf(timer?.close_time_clock, timer?.close_time_min);
    this.known = this.data;
  }

  toggleWeek(day: number) {
    this.weeks = toggleDay(this.weeks, day);
  }

  /** Why the timer can't be saved: it has no weekday, or doesn't end after its start on the same day. */
  @computed get fault(): string | undefined {
    if (!this.weeks.length) return '请选择星期';
    return minutesOf(this.start_time) < minutesOf(this.end_time) ? undefined : '开灯时间不能大于结束时间';
  }

  /**
   * The weekdays, the start and the end as one string each, so that merging two people's edits never combines
   * the hour from one with the minute from the other.
   */
  get data() {
    return { weeks: joinDays(this.weeks), start: timeText(this.start_time), end: timeText(this.end_time) };
  }

  set data({ weeks, start, end }) {
    Object.assign(this, { weeks: splitDays(weeks), start_time: parseTime(start), end_time: parseTime(end) });
  }

  get isChanged() {
    return isEdited<TimerDraft['data']>(this);
  }

  /**
   * Merges the servers' current version of the timer into the draft, before the draft is saved. Resolves to
   * false if the manager cancels, and rejects if the result has a `fault`.
   */
  async catchUp(timer: Promise<TimerRecord>) {
    const now = timer.then((record) => new TimerDraft(record).data);
    if (!(await catchUp<TimerDraft['data']>(this, now, names))) return false;
    if (this.fault) throw new Failure(this.fault);
    return true;
  }

  /** A string that is the same for all timers with the same weekdays and times. */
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
