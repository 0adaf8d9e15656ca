import type { ReactNode } from 'react';
import type { StyleProp, View, ViewStyle } from 'react-native';
import type { IntroManage } from './IntroManage';

/** One control that a step lights, as it was drawn last. */
export interface IntroStepRecord {
  html?: ReactNode;
  refTarget?: View | null;
  /** What it stands on. */
  isOnDark?: boolean;
  /** For readers: the copy itself can't be used. */
  label?: string;
  /** A text, or an element that gets the tour as `manage`. */
  content?: ReactNode;
  tooltipStyle?: StyleProp<ViewStyle>;
  /** Over the lit copy. */
  wrapperInnerElement?: ReactNode;
  /** Without it the tip stands where there is more room. */
  direction?: 'top' | 'bottom';
  /** When its step begins. */
  callback?: (manage: IntroManage) => unknown;
  // Kept for callers whose controls come late; no step of the app waits.
  /** So long after that it is looked for, in milliseconds. */
  delay?: number;
  /**
   * Says when the step may go on: before it is looked for, and again before its tip shows, where `retry` looks for it
   * once more.
   */
  checkFn?: (go: () => void, retry: () => void) => unknown;
  /** Once the tip shows, and before each retry. */
  callbackAfter?: (manage: IntroManage) => unknown;
}

export const DEFAULT_GROUP = 'DEFAULT_GROUP';

/** What is on the screens now: by group and step, the controls that the step lights together. */
export const groupMap: Record<string, Record<number, IntroStepRecord[]> | undefined> = {};

/** Answers what takes it out again. */
export function register(groups: string[], step: number, record: IntroStepRecord, place = 0) {
  for (const group of groups) {
    groupMap[group] ??= {};
    groupMap[group][step] ??= [];
    groupMap[group][step][place] = record;
  }
  return () => {
    for (const group of groups) {
      const records = groupMap[group]?.[step];
      // Another screen may have taken the place.
      if (records?.[place] === record) delete records[place];
    }
  };
}

/** The steps of a group that light anything, in their order; their numbers may have gaps. */
export const stepsOf = (group: string): number[] =>
  Object.entries(groupMap[group] ?? {})
    .filter(([, records]) => records.some(Boolean))
    .map(([step]) => Number(step))
    .sort((one, other) => one - other);
