import type { ScreenProps } from 'kovan-state/navigator';
import type { ComponentProps } from 'react';
import type { TextStyle } from 'react-native';
import type { ReadAt } from '@/components/agreement/ReadAt';

export interface WebParams extends Omit<ComponentProps<typeof ReadAt>, 'callback'> {
  url?: string;
  customHeaderTitleStyle?: TextStyle;
  /** The page is an agreement, with its receipt below it. */
  isAgree?: boolean;
  doubleAgree?: boolean;
  /** An arrow lies over a page that has no header. */
  onBack?: boolean;
  bottomBtnText?: string;
  rightBtnText?: string;
  /** A link gives these as texts. */
  callback?: unknown;
  bottomBtnCallback?: unknown;
  rightBtnCallback?: unknown;
}

export type WebProps = ScreenProps<'Web'>;
