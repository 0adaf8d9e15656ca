import { computed, observable } from 'mobx';
import type { TimerRecord } from '@/stores/equipment/types';
import { daysOf, toggled } from '@/stores/equipment/weekdays';

interface Time {
  hour: number;
  minute: number;
}

const timeOf = (hour: unknown = 0, minute: unknown = 0): Time => ({
  hour: Number(hour),
  minute: Number(minute),
});
const minutesOf = ({ hour, minute }: Time) => hour * 60 + minute;

/** A light's timer while it is written or changed. */
export class TimerDraft {
  @observable accessor weeks: number[];
  @observable accessor start_time: Time;
  @observable accessor end_time: Time;
  readonly #start: string;

  constructor(readonly timer?: TimerRecord) {
    this.weeks = daysOf(timer?.week_days);
    this.start_time = timeOf(timer?.open_time_clock, timer?.open_time_min);
    this.end_time = timeOf(timer?.close_time_clock, timer?.close_time_min);
    this.#start = JSON.stringify(this.fields);
  }

  toggleWeek(day: number) {
    this.weeks = toggled(this.weeks, day);
  }

  /** What keeps it from being saved. It ends on the day on which it begins. */
  @computed get fault(): string | undefined {
    if (!this.weeks.length) return '请选择星期';
    return minutesOf(this.start_time) < minutesOf(this.end_time) ? undefined : '开灯时间不能大于结束时间';
  }

  get isChanged() {
    return JSON.stringify(this.fields) !== this.#start;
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
