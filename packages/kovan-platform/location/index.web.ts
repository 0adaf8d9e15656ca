import { PlatformError } from '../error';
import { answered, hasPage } from '../simulation/answered';
import type { Location } from './types';

export type * from './types';

export const location: Location = {
  current: () =>
    answered('location.current', [], async () => {
      if (!hasPage()) return { lng: 116.397, lat: 39.909 };
      if (!navigator.geolocation) throw new PlatformError('此浏览器不支持定位');
      const { readPosition } = await import('./position');
      return readPosition(navigator.geolocation);
    }),
};
