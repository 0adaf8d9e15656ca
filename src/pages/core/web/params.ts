import type { ScreenProps } from 'kovan-state/navigator';
import type { ComponentProps } from 'react';
import type { TextStyle } from 'react-native';
import type { ReadAt } from '@/components/agreement/ReadAt';

export interface WebParams extends Omit<ComponentProps<typeof ReadAt>, 'callback'> {
  url?: string;
  customHeaderTitleStyle?: TextStyle;
  /** If true, the time at which the manager agreed is shown below the web page. */
  isAgree?: boolean;
  doubleAgree?: boolean;
  /**
   * Not a callback, despite the name: whether to show a back arrow over the page, for a route without a
   * header.
   */
  onBack?: boolean;
  bottomBtnText?: string;
  rightBtnText?: string;
  /** This and the other callbacks are functions, or strings if a link opened the screen. */
  callback?: unknown;
  bottomBtnCallback?: unknown;
  rightBtnCallback?: unknown;
}

export type WebProps = ScreenProps<'Web'>;
