import { networkBusyText } from 'kovan-util/apiResult';
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';
import { Box } from './Box';
import { endOfPageScript, isEndOfPage } from './endOfPage';
import { Failed } from './states';
import { isWebAddress, type WebViewProps } from './webViewTypes';

export function WebView({ url, title, onLoadEnd, onScrollToEnd, style }: WebViewProps) {
  const view = useRef<NativeWebView>(null);
  return (
    <NativeWebView
      ref={view}
      source={{ uri: isWebAddress(url) ? url : 'about:blank' }}
      accessibilityLabel={title}
      style={style}
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={(request) => request.url === 'about:blank' || isWebAddress(request.url)}
      injectedJavaScript={onScrollToEnd && endOfPageScript}
      onMessage={({ nativeEvent }) => isEndOfPage(nativeEvent.data) && onScrollToEnd?.()}
      onLoadEnd={onLoadEnd}
      renderError={() => (
        <Box color="white" style={StyleSheet.absoluteFill}>
          <Failed failure={networkBusyText} onRetry={() => view.current?.reload()} />
        </Box>
      )}
    />
  );
}
