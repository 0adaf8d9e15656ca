import { Platform } from 'react-native';
import { native } from '../native';
import type { Consent } from './types';

export type * from './types';

const NAME = 'AppPrivacyConsent';
const consentModule = () =>
  Platform.OS === 'android' && native.has(NAME) ? native.get(NAME, '隐私政策') : undefined;

export const consent: Consent = {
  async state() {
    const module = consentModule();
    if (!module) return 'unknown';
    // Treat a failure as "unknown": the app must start even if the native module fails.
    const given: boolean | undefined = await module.isGiven().catch(() => undefined);
    if (given === undefined) return 'unknown';
    return given ? 'given' : 'missing';
  },
  async give() {
    await consentModule()?.give();
  },
};
