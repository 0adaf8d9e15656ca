import type { Settings } from './settings';

/** Settings that `scripts/settings.cjs` passes only to phones. */
export const phoneSettings: Partial<Settings> = JSON.parse(process.env.EXPO_PUBLIC_PHONE_SETTINGS || '{}');
