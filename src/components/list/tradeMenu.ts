import { useIsFocused } from '@react-navigation/native';
import { rootStore } from 'kovan-state/rootStore';
import { getSize } from 'kovan-style/style';
import { screenHeight, screenScale } from 'kovan-style/units';
import { runInAction } from 'mobx';
import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';

/** Opens a menu next to `label` that filters a list of transactions by payment channel. */
export function openTradeMenu(label: View | null, from?: number) {
  const { trade } = rootStore;
  label?.measureInWindow((_, y, width) =>
    runInAction(() => {
      // Keep the menu on the screen: the label may be at the very bottom, with no room below it.
      const maxTop = screenHeight - getSize(88 * trade.types.length + 32);
      const top = Math.max(0, Math.min(y / screenScale + getSize(4), maxTop));
      trade.conditionStyle = { left: width / screenScale + getSize(80), top };
      trade.show(from);
    }),
  );
}

/**
 * Gives a page with a list of transactions its own payment channel filter. All such pages share the `trade`
 * store, so the page's filter is restored when the page is on top again.
 */
export function useOwnChannel() {
  const { trade } = rootStore;
  const ownChannel = useRef(0);
  const isOnTop = useIsFocused();
  useLayoutEffect(() => {
    if (!isOnTop) return undefined;
    trade.setType(ownChannel.current)();
    return () => {
      ownChannel.current = trade.type;
    };
  }, [isOnTop]);
}
