import type { Settings } from './settings';

/** Whoever opens the page can read what is written into it. */
export const phoneSettings: Partial<Settings> = {};
