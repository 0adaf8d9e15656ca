import { lazyImport } from './lazyImport';

/**
 * Loads the region table on demand. Import `./region` only here: the bundler moves a module that several
 * screens import into the code that loads before the home screen.
 */
export const { load: loadRegions, ifLoaded: regionsIfLoaded } = lazyImport(() =>
  import('./region').then(({ regionTable }) => regionTable),
);
