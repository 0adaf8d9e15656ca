import { Box } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import { Empty } from 'kovan-component/states';
import { WebView } from 'kovan-component/webView';
import { isWebAddress } from 'kovan-component/webViewTypes';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { type ReactNode, useLayoutEffect } from 'react';
import { useReturn } from './useReturn';

/** A link gives every parameter as a text. */
export const actionOf = (value: unknown) => (typeof value === 'function' ? (value as () => void) : undefined);

/** The parameter `callback` runs when the user has left the screen. */
interface WebScreenProps extends ScreenProps<{ callback: unknown }> {
  url: string;
  title?: string;
  onScrollToEnd?: () => void;
  /** Behind and around the page. */
  color?: string;
  header?: ReactNode;
  footer?: ReactNode;
  /** Draws the page into something else than the bare screen. */
  frame?: (page: ReactNode) => ReactNode;
}

/** A web page as a screen: a loading toast until it has loaded, and what stands above and below it. */
export function WebScreen({ color = '#1e1e1e', frame, header, footer, ...props }: WebScreenProps) {
  const { navigation, route, url, title, onScrollToEnd } = props;
  const { web } = rootStore;
  useReturn(navigation, route, actionOf(getParam({ route }, 'callback')));
  // Before the page can have loaded: an effect that comes later would open a toast that nobody closes.
  const isPage = isWebAddress(url);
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
      {frame ? frame(page) : page}
      {footer}
    </SafeView>
  );
}
