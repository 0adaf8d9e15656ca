import type { Navigator } from 'kovan-state/navigator';
import type { ReactNode } from 'react';
import type { AlertStore } from '@/alert/AlertStore';

/** How a caller wants a video to be played. */
export interface VideoParams {
  loop?: boolean;
  /** Yes, unless it says otherwise. */
  autoPlay?: boolean;
  showControl?: boolean;
  /** Milliseconds. A loaded video is covered three times as long. */
  loadTime?: number;
  onLoad?: () => unknown;
  onEnd?: () => unknown;
}

export interface VideoPageParams {
  url: string;
  /** Hears once, when the page closes, for how many seconds it was open. */
  actionLogWithTime?: (seconds: number) => unknown;
  videoParams?: VideoParams;
}

export interface VideoReplayParams {
  url: string;
  /** Seconds. */
  duration?: number;
  videoParams?: VideoParams;
  /** In the place of the two buttons. */
  renderBottomView?: (navigation: Navigator) => ReactNode;
  /** Closes the loading toast that is open, and leaves the page. Without it there is nothing to confirm. */
  onConfirmVideo?: (url: string, duration: number, alert: AlertStore) => unknown;
}

/** Darker than the app's own: a video's edges don't show on it. */
export const black = '#000';
