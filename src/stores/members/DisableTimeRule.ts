import { action, observable } from 'mobx';
import type { DisableTime } from './cardKind';

export type TimePart = 'start_hour' | 'start_min' | 'end_hour' | 'end_min';

function splitTime(time = ''): [hour: string, minute: string] {
  const [hour, minute] = time.split(':');
  return [hour || '00', minute || '00'];
}

/**
 * A weekly period in which a card can't be used, as edited in a form. Weekdays are numbered from 1 (Monday)
 * to 7 (Sunday).
 */
export class DisableTimeRule {
  @observable accessor weeks: number[];
  @observable accessor time: Record<TimePart, string>;

  constructor({ weeks, time_start, time_end }: Partial<DisableTime> = {}) {
    const [start_hour, start_min] = splitTime(time_start);
    const [end_hour, end_min] = splitTime(time_end);
    this.weeks = (weeks ?? []).map((day) => Number(day) || 7);
    this.time = { start_hour, start_min, end_hour, end_min };
  }

  @action toggleDay(day: number) {
    this.weeks = this.weeks.includes(day)
      ? this.weeks.filter((other) => other !== day)
      : [...this.weeks, day];
  }

  @action setTime(part: TimePart, digits: string) {
    this.time[part] = digits;
  }

  /** Error message if the period can't be saved. */
  get fault(): string | undefined {
    const { start_hour, start_min, end_hour, end_min } = this.time;
    const minutes = (Number(end_hour) - Number(start_hour)) * 60 + Number(end_min) - Number(start_min);
    if (!this.weeks.length) return '请填写星期';
    return minutes > 0 ? undefined : '开始时间不能大于结束时间';
  }

  get period(): DisableTime {
    const { start_hour, start_min, end_hour, end_min } = this.time;
    return {
      weeks: [...this.weeks],
      time_start: `${start_hour}:${start_min}`,
      time_end: `${end_hour}:${end_min}`,
      status: 1,
    };
  }
}
