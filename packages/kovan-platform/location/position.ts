import { PlatformError } from '../error';
import type { Position } from './types';

interface GeolocationApi {
  getCurrentPosition(
    found: (position: { coords: { longitude: number; latitude: number } }) => void,
    failed: (error: { code: number; message: string }) => void,
    options: { timeout: number; maximumAge: number; enableHighAccuracy: boolean },
  ): void;
}

const DENIED = 1;
const retryDelay = 1000;

const readOnce = (geolocation: GeolocationApi, enableHighAccuracy: boolean) =>
  new Promise<{ coords: { longitude: number; latitude: number } }>((resolve, reject) => {
    geolocation.getCurrentPosition(
      resolve,
      ({ code }) =>
        reject(new PlatformError(code === DENIED ? '没有定位权限' : '定位失败，请稍后再试', code)),
      { timeout: 10000, maximumAge: 60000, enableHighAccuracy },
    );
  });

/**
 * Reads the position and converts it from GPS coordinates to those of Chinese maps. `geolocation` is the same
 * API on phones and in browsers. Tries a second time with high accuracy: iPhones fail at once while they are
 * still searching, and some Android phones find their position by GPS only.
 */
export async function readPosition(geolocation: GeolocationApi): Promise<Position> {
  const { coords } = await readOnce(geolocation, false).catch(async (failure) => {
    if (failure.code === DENIED) throw failure;
    await new Promise((resolve) => setTimeout(resolve, retryDelay));
    return readOnce(geolocation, true);
  });
  const { default: gcoord } = await import('gcoord');
  const [lng, lat] = gcoord.transform([coords.longitude, coords.latitude], gcoord.WGS84, gcoord.GCJ02);
  return { lng, lat };
}
