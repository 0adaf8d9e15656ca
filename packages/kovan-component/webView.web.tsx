import { colors } from 'kovan-style/colors';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { isEndOfPage } from './endOfPage';
import { isWebUrl, type WebViewProps } from './webViewTypes';

/**
 * Permissions for the page in the frame. It can't replace the app in the browser window or open other apps.
 */
const sandboxPermissions = 'allow-scripts allow-same-origin allow-forms';
/** The white background is for pages that set none, and for the time while a page is loading. */
const fill = { flex: 1, border: 0, width: '100%', backgroundColor: colors.white };

/**
 * Shows a web page in an iframe. The app can't run scripts in another site's page, so `onScrollToEnd` only
 * works if the page itself posts a message when scrolled to its end.
 */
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
      src={isWebUrl(url) ? url : undefined}
      title={title || '网页'}
      sandbox={sandboxPermissions}
      onLoad={onLoadEnd}
      style={{ ...fill, ...(StyleSheet.flatten(style) as object) }}
    />
  );
}
