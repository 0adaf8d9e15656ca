import { Linking } from 'react-native';
import { failed } from '../error';
import { whenInForeground } from '../whenInForeground';
import type { Links } from './types';

export type { Links };

export const links: Links = {
  canOpen: (url) => Linking.canOpenURL(url).catch(() => false),
  async open(url) {
    await whenInForeground();
    await Linking.openURL(url).catch((cause) => {
      throw failed('无法打开链接', cause);
    });
  },
};
