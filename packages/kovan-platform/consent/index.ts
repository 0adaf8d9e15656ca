import { Platform } from 'react-native';
import { native } from '../native';
import type { Consent } from './types';

export type * from './types';

const NAME = 'AppPrivacyConsent';
const shell = () =>
  Platform.OS === 'android' && native.has(NAME) ? native.get(NAME, '隐私政策') : undefined;

export const consent: Consent = {
  async state() {
    const module = shell();
    if (!module) return 'unknown';
    // The app must start even when its shell can't tell.
    const given: boolean | undefined = await module.isGiven().catch(() => undefined);
    if (given === undefined) return 'unknown';
    return given ? 'given' : 'missing';
  },
  async give() {
    await shell()?.give();
  },
};
