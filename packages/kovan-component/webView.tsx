import { colors } from 'kovan-style/colors';
import { networkBusyText } from 'kovan-util/apiResult';
import { useState } from 'react';
import { WebView as NativeWebView } from 'react-native-webview';
import { Box } from './Box';
import { endOfPageScript, isEndOfPage } from './endOfPage';
import { Failed } from './states';
import { isWebUrl, type WebViewProps } from './webViewTypes';

/** Background for pages that set none, and while a page is loading. */
const white = { backgroundColor: colors.white };

export function WebView({ url, title, onLoadEnd, onScrollToEnd, style }: WebViewProps) {
  const [failedUrl, setFailedUrl] = useState<string>();
  // Also called for HTTP errors: otherwise, the server's short error page would count as scrolled to its end.
  function fail() {
    setFailedUrl(url);
    onLoadEnd?.();
  }

  if (failedUrl === url)
    return (
      <Box flex color="white" style={style}>
        <Failed failure={networkBusyText} onRetry={() => setFailedUrl(undefined)} />
      </Box>
    );
  return (
    <NativeWebView
      source={{ uri: isWebUrl(url) ? url : 'about:blank' }}
      accessibilityLabel={title}
      style={[white, style]}
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={(request) => request.url === 'about:blank' || isWebUrl(request.url)}
      injectedJavaScript={onScrollToEnd && endOfPageScript}
      onMessage={({ nativeEvent }) => isEndOfPage(nativeEvent.data) && onScrollToEnd?.()}
      onLoadEnd={onLoadEnd}
      onError={fail}
      onHttpError={fail}
      // If the phone needs memory while the app is in the background, it ends the process that draws the page.
      // The page would then stay blank.
      onRenderProcessGone={fail}
      onContentProcessDidTerminate={fail}
      // Android would otherwise tell every page the phone's location without asking, as soon as the app itself
      // may know it. For the camera and the microphone, the library has no such setting.
      geolocationEnabled={false}
      downloadingMessage="正在下载，完成后可在通知栏打开"
      lackPermissionToDownloadMessage="未获取存储权限，无法下载"
    />
  );
}
