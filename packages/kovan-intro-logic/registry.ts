import type { ReactNode } from 'react';
import type { StyleProp, View, ViewStyle } from 'react-native';
import type { IntroManage } from './IntroManage';

/** A control that a tour step highlights, as it was last rendered. */
export interface IntroStepRecord {
  html?: ReactNode;
  refTarget?: View | null;
  /** Whether the control is on a dark background. */
  isOnDark?: boolean;
  /** Label for screen readers, which can't read the highlighted copy of the control. */
  label?: string;
  /** The tip: a string, or an element that receives the tour as its `manage` prop. */
  content?: ReactNode;
  tooltipStyle?: StyleProp<ViewStyle>;
  /** Drawn on top of the highlighted copy of the control. */
  wrapperInnerElement?: ReactNode;
  /** Side of the control on which the tip appears. Defaults to the side with more room. */
  direction?: 'top' | 'bottom';
  /** Called when the step begins. */
  callback?: (manage: IntroManage) => unknown;
  // The options below are unused in this app. They are for code outside this repository that has to wait for
  // its controls to appear.
  /** Milliseconds to wait before looking for the control. */
  delay?: number;
  /**
   * A function that holds the step back until it calls `go`. It runs before the tour looks for the control,
   * and again before the tip is shown. The second time, it can call `retry` instead to look for the control
   * once more.
   */
  checkFn?: (go: () => void, retry: () => void) => unknown;
  /** Called when the tip is shown, and before each retry. */
  callbackAfter?: (manage: IntroManage) => unknown;
}

export const DEFAULT_GROUP = 'DEFAULT_GROUP';

/** The controls currently on screen, by group and step. A step may highlight several at once. */
export const groupMap: Record<string, Record<number, IntroStepRecord[]> | undefined> = {};

/** Registers a control for a step of each group. Returns a function that unregisters it. */
export function register(groups: string[], step: number, record: IntroStepRecord, index = 0) {
  for (const group of groups) {
    groupMap[group] ??= {};
    groupMap[group][step] ??= [];
    groupMap[group][step][index] = record;
  }
  return () => {
    for (const group of groups) {
      const records = groupMap[group]?.[step];
      // Delete only this control: another screen may have registered its own here in the meantime.
      if (records?.[index] === record) delete records[index];
    }
  };
}

/** Returns the steps of a group that have a control on screen, in order. Their numbers may have gaps. */
export const stepsOf = (group: string): number[] =>
  Object.entries(groupMap[group] ?? {})
    .filter(([, records]) => records.some(Boolean))
    .map(([step]) => Number(step))
    .sort((one, other) => one - other);
