import { PlatformError } from '../error';
import type { Position } from './types';

interface Reader {
  getCurrentPosition(
    found: (position: { coords: { longitude: number; latitude: number } }) => void,
    failed: (error: { code: number; message: string }) => void,
    options: { timeout: number; maximumAge: number; enableHighAccuracy: boolean },
  ): void;
}

const DENIED = 1;

/** Phones and browsers offer the same reading, in the coordinates of GPS. */
export async function readPosition(reader: Reader): Promise<Position> {
  const { coords } = await new Promise<{ coords: { longitude: number; latitude: number } }>(
    (resolve, reject) => {
      reader.getCurrentPosition(
        resolve,
        ({ code }) =>
          reject(new PlatformError(code === DENIED ? '没有定位权限' : '定位失败，请稍后再试', code)),
        { timeout: 15000, maximumAge: 60000, enableHighAccuracy: false },
      );
    },
  );
  const { default: gcoord } = await import('gcoord');
  const [lng, lat] = gcoord.transform([coords.longitude, coords.latitude], gcoord.WGS84, gcoord.GCJ02);
  return { lng, lat };
}
