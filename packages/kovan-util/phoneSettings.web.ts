import type { Settings } from './settings';

/** Empty in a browser: anyone who opens the page could read these settings. */
export const phoneSettings: Partial<Settings> = {};
