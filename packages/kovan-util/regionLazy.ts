import { late } from './late';

/** The region table. Only this may import it: what two screens import would load before the home. */
export const { load: loadRegions, ifLoaded: regionsIfLoaded } = late(() =>
  import('./region').then(({ regionTable }) => regionTable),
);
