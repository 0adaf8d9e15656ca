import { Box } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import { Empty } from 'kovan-component/states';
import { WebView } from 'kovan-component/webView';
import { isWebUrl } from 'kovan-component/webViewTypes';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { type ReactNode, useLayoutEffect } from 'react';
import { useOnReturn } from './useOnReturn';

/**
 * Returns `value` if it is a function, otherwise `undefined`: a screen that was opened by a link gets every
 * parameter as a string.
 */
export const asFunction = (value: unknown) =>
  typeof value === 'function' ? (value as () => void) : undefined;

/** The route parameter `callback` is called once the user has left the screen. */
interface WebScreenProps extends ScreenProps<{ callback: unknown }> {
  url: string;
  title?: string;
  onScrollToEnd?: () => void;
  /** Background colour behind and around the web page. */
  color?: string;
  header?: ReactNode;
  footer?: ReactNode;
  /** Wraps the web page in another element. */
  renderFrame?: (page: ReactNode) => ReactNode;
}

/** A screen with a web page. Shows a loading toast until the page has loaded. */
export function WebScreen({ color = '#1e1e1e', renderFrame, header, footer, ...props }: WebScreenProps) {
  const { navigation, route, url, title, onScrollToEnd } = props;
  const { web } = rootStore;
  useOnReturn(navigation, route, asFunction(getParam({ route }, 'callback')));
  // Use a layout effect, which runs before the web page can have loaded. A later effect could open the
  // loading toast after `onLoadEnd`, and it would then stay until the screen closes.
  const isPage = isWebUrl(url);
  useLayoutEffect(() => {
    if (!isPage) return;
    web.toastLoading();
    return web.closeLoading;
  }, [isPage]);

  const page = isPage ? (
    <WebView url={url} title={title} onScrollToEnd={onScrollToEnd} onLoadEnd={web.closeLoading} />
  ) : (
    <Box flex color="white">
      <Empty text="网页地址无效" />
    </Box>
  );
  return (
    <SafeView style={{ backgroundColor: color }}>
      {header}
      {renderFrame ? renderFrame(page) : page}
      {footer}
    </SafeView>
  );
}
