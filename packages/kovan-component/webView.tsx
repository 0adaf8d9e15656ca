import { WebView as NativeWebView } from 'react-native-webview';
import { endOfPageScript, isEndOfPage } from './endOfPage';
import { isWebAddress, type WebViewProps } from './webViewTypes';

export const WebView = ({ url, title, onLoadEnd, onScrollToEnd, style }: WebViewProps) => (
  <NativeWebView
    source={{ uri: isWebAddress(url) ? url : 'about:blank' }}
    accessibilityLabel={title}
    style={style}
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={(request) => request.url === 'about:blank' || isWebAddress(request.url)}
    injectedJavaScript={onScrollToEnd && endOfPageScript}
    onMessage={({ nativeEvent }) => isEndOfPage(nativeEvent.data) && onScrollToEnd?.()}
    onLoadEnd={onLoadEnd}
  />
);
