import { colors } from 'kovan-style/colors';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { isEndOfPage } from './endOfPage';
import { isWebAddress, type WebViewProps } from './webViewTypes';

/** The page can neither lead the app away nor open another program. */
const allowed = 'allow-scripts allow-same-origin allow-forms';
/** White, as a page is that says nothing of its ground, also while it is still on its way. */
const fill = { flex: 1, border: 0, width: '100%', backgroundColor: colors.white };

/** A browser runs no script of ours inside a foreign page: the page itself must tell that it was read. */
export function WebView({ url, title, onLoadEnd, onScrollToEnd, style }: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useEffect(() => {
    const onMessage = ({ source, data }: MessageEvent) => {
      if (source && source === frame.current?.contentWindow && isEndOfPage(data)) onScrollToEnd?.();
    };
    window.addEventListener('message', onMessage);
    return () => window.removeEventListener('message', onMessage);
  }, [onScrollToEnd]);
  return (
    <iframe
      ref={frame}
      src={isWebAddress(url) ? url : undefined}
      title={title || '网页'}
      sandbox={allowed}
      onLoad={onLoadEnd}
      style={{ ...fill, ...(StyleSheet.flatten(style) as object) }}
    />
  );
}
