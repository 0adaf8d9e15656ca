import { runOrSimulate } from '../simulation/runOrSimulate';
import type { Consent } from './types';

export type * from './types';

export const consent: Consent = {
  state: () => runOrSimulate('consent.state', [], () => 'unknown'),
  give: () => runOrSimulate('consent.give', [], () => {}),
};
