import type { Settings } from './settings';

/**
 * Settings that only builds for phones contain, such as vendors' keys. `scripts/settings.cjs` passes them in.
 */
export const phoneSettings: Partial<Settings> = JSON.parse(process.env.EXPO_PUBLIC_PHONE_SETTINGS || '{}');
