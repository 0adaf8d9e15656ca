import type { StyleProp, ViewStyle } from 'react-native';

export interface WebViewProps {
  /** Only `http` and `https` URLs are loaded. This also applies to links inside the page. */
  url: string;
  /** Names the page for screen readers. */
  title?: string;
  /** Called when the page has loaded or failed to load. */
  onLoadEnd?: () => void;
  /** Called when the end of the page comes into view, possibly several times. */
  onScrollToEnd?: () => void;
  style?: StyleProp<ViewStyle>;
}

export const isWebUrl = (url: string) => /^https?:\/\/[^\s/]/i.test(url);
