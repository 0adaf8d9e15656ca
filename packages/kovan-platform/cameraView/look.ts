import type { CameraView, DoorTexts } from './types';

/** The simulated camera view, with the door's buttons. */
export interface Panel extends Pick<CameraView, 'setDoor' | 'setPeriod' | 'tell'> {
  /** Removes the panel without reporting that it has closed. */
  remove(): void;
}

const isDisabled = (text: string) => text.split(',')[1] !== '0';

/** Parses the states of the open, keep-open and alarm buttons. */
export function doorOf([open, keepOpen, alarm]: DoorTexts) {
  const [, , seconds, countdown = ''] = keepOpen.split(',');
  return {
    disabled: { open: isDisabled(open), keepOpen: isDisabled(keepOpen), alarm: isDisabled(alarm) },
    isKeptOpen: Number(seconds) > 0,
    countdown,
  };
}

export const keepOpenLabel = (isKeptOpen: boolean, countdown = '') =>
  `${isKeptOpen ? '关闭常开' : '常开'}${countdown && ` ${countdown}`}`;

export const periodLabel = (start: string, end: string, isDefault: boolean) =>
  isDefault ? '设置常开时段' : `常开时段 ${start}-${end}`;
