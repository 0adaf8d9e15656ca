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
const pause = 1000;

const readOnce = (reader: Reader, enableHighAccuracy: boolean) =>
  new Promise<{ coords: { longitude: number; latitude: number } }>((resolve, reject) => {
    reader.getCurrentPosition(
      resolve,
      ({ code }) =>
        reject(new PlatformError(code === DENIED ? '没有定位权限' : '定位失败，请稍后再试', code)),
      { timeout: 10000, maximumAge: 60000, enableHighAccuracy },
    );
  });

/**
 * Phones and browsers offer the same reading, in the coordinates of GPS. An iPhone says no at once while it is still
 * looking, and some Android phones know their place by GPS only: so a second time is worth it.
 */
export async function readPosition(reader: Reader): Promise<Position> {
  const { coords } = await readOnce(reader, false).catch(async (failure) => {
    if (failure.code === DENIED) throw failure;
    await new Promise((resolve) => setTimeout(resolve, pause));
    return readOnce(reader, true);
  });
  const { default: gcoord } = await import('gcoord');
  const [lng, lat] = gcoord.transform([coords.longitude, coords.latitude], gcoord.WGS84, gcoord.GCJ02);
  return { lng, lat };
}
