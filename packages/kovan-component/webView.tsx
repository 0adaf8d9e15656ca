import { colors } from 'kovan-style/colors';
import { networkBusyText } from 'kovan-util/apiResult';
import { useState } from 'react';
import { WebView as NativeWebView } from 'react-native-webview';
import { Box } from './Box';
import { endOfPageScript, isEndOfPage } from './endOfPage';
import { Failed } from './states';
import { isWebAddress, type WebViewProps } from './webViewTypes';

/** As a page is that says nothing of its ground, also while it is still on its way. */
const white = { backgroundColor: colors.white };

export function WebView({ url, title, onLoadEnd, onScrollToEnd, style }: WebViewProps) {
  const [broken, setBroken] = useState<string>();
  // Also where the server answers with an error page: that one is short, and would count as read to its end.
  function fail() {
    setBroken(url);
    onLoadEnd?.();
  }

  if (broken === url)
    return (
      <Box flex color="white" style={style}>
        <Failed failure={networkBusyText} onRetry={() => setBroken(undefined)} />
      </Box>
    );
  return (
    <NativeWebView
      source={{ uri: isWebAddress(url) ? url : 'about:blank' }}
      accessibilityLabel={title}
      style={[white, style]}
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={(request) => request.url === 'about:blank' || isWebAddress(request.url)}
      injectedJavaScript={onScrollToEnd && endOfPageScript}
      onMessage={({ nativeEvent }) => isEndOfPage(nativeEvent.data) && onScrollToEnd?.()}
      onLoadEnd={onLoadEnd}
      onError={fail}
      onHttpError={fail}
      downloadingMessage="正在下载，完成后可在通知栏打开"
      lackPermissionToDownloadMessage="未获取存储权限，无法下载"
    />
  );
}
