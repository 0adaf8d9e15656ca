import type { StyleProp, ViewStyle } from 'react-native';

export interface WebViewProps {
  /** Only web addresses load, also for links inside the page. */
  url: string;
  /** Names the page for screen readers. */
  title?: string;
  /** The page has loaded, or can't. */
  onLoadEnd?: () => void;
  /** The end of the page has been in sight; it may be told many times. */
  onScrollToEnd?: () => void;
  style?: StyleProp<ViewStyle>;
}

export const isWebAddress = (url: string) => /^https?:\/\/[^\s/]/i.test(url);
