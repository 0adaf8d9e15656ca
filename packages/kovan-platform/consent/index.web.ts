import { answered } from '../simulation/answered';
import type { Consent } from './types';

export type * from './types';

export const consent: Consent = {
  state: () => answered('consent.state', [], () => 'unknown'),
  give: () => answered('consent.give', [], () => {}),
};
