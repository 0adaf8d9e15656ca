import { useIsFocused } from '@react-navigation/native';
import { rootStore } from 'kovan-state/rootStore';
import { getSize } from 'kovan-style/style';
import { screenHeight, screenScale } from 'kovan-style/units';
import { runInAction } from 'mobx';
import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';

/** Opens the channel menu of the trade logs beside that label. */
export function openTradeMenu(label: View | null, from?: number) {
  const { trade } = rootStore;
  label?.measureInWindow((_, y, width) =>
    runInAction(() => {
      // The label may stand at the very foot of the screen.
      const lowest = screenHeight - getSize(88 * trade.types.length + 32);
      const top = Math.max(0, Math.min(y / screenScale + getSize(4), lowest));
      trade.conditionStyle = { left: width / screenScale + getSize(80), top };
      trade.show(from);
    }),
  );
}

/** For a page with a trade log: its channel is its own, though another one with a log may lie over it. */
export function useOwnChannel() {
  const { trade } = rootStore;
  const own = useRef(0);
  const isOnTop = useIsFocused();
  useLayoutEffect(() => {
    if (!isOnTop) return undefined;
    trade.setType(own.current)();
    return () => {
      own.current = trade.type;
    };
  }, [isOnTop]);
}
