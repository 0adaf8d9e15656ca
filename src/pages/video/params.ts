import type { Navigator } from 'kovan-state/navigator';
import type { ReactNode } from 'react';
import type { AlertStore } from '@/alert/AlertStore';

/** Options for playing a video. */
export interface VideoParams {
  loop?: boolean;
  /** True by default. */
  autoPlay?: boolean;
  showControl?: boolean;
  /**
   * In milliseconds. After the video has loaded, `VideoPage` keeps its loading screen for three times as
   * long. `VideoReplayPage` ignores this option.
   */
  loadTime?: number;
  onLoad?: () => unknown;
  onEnd?: () => unknown;
}

export interface VideoPageParams {
  url: string;
  /** Called when the page closes, with the number of seconds that it was open. */
  actionLogWithTime?: (seconds: number) => unknown;
  videoParams?: VideoParams;
}

export interface VideoReplayParams {
  url: string;
  /** Seconds. */
  duration?: number;
  videoParams?: VideoParams;
  /** Replaces the buttons to cancel and to confirm. */
  renderBottomView?: (navigation: Navigator) => ReactNode;
  /**
   * Called when the manager confirms the video. Must close the loading toast and leave the page. If omitted,
   * there is no confirm button.
   */
  onConfirmVideo?: (url: string, duration: number, alert: AlertStore) => unknown;
}

/** Darker than the app's own black, so that a video's edges don't show. */
export const black = '#000';
