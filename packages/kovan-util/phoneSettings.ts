import type { Settings } from './settings';

/** What `scripts/settings.cjs` hands to phones alone. */
export const phoneSettings: Partial<Settings> = JSON.parse(process.env.EXPO_PUBLIC_PHONE_SETTINGS || '{}');
