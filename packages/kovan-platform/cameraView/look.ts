import type { CameraView, DoorTexts } from './types';

/** What takes the place of the picture and the door's buttons. */
export interface Panel extends Pick<CameraView, 'setDoor' | 'setPeriod' | 'tell'> {
  /** Takes it away without a report. */
  remove(): void;
}

const isBarred = (text: string) => text.split(',')[1] !== '0';

/** What the texts for the door's buttons say about three of them. */
export function doorOf([open, keepOpen, alarm]: DoorTexts) {
  const [, , seconds, countdown = ''] = keepOpen.split(',');
  return {
    barred: { open: isBarred(open), keepOpen: isBarred(keepOpen), alarm: isBarred(alarm) },
    keeps: Number(seconds) > 0,
    countdown,
  };
}

export const keepText = (keeps: boolean, countdown = '') =>
  `${keeps ? '关闭常开' : '常开'}${countdown && ` ${countdown}`}`;

export const periodText = (start: string, end: string, isDefault: boolean) =>
  isDefault ? '设置常开时段' : `常开时段 ${start}-${end}`;
