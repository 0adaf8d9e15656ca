import { PlatformError } from '../error';
import { hasPage, runOrSimulate } from '../simulation/runOrSimulate';
import type { Location } from './types';

export type * from './types';

export const location: Location = {
  current: () =>
    runOrSimulate('location.current', [], async () => {
      if (!hasPage()) return { lng: 116.397, lat: 39.909 };
      if (!navigator.geolocation) throw new PlatformError('此浏览器不支持定位');
      const { readPosition } = await import('./position');
      return readPosition(navigator.geolocation);
    }),
};
