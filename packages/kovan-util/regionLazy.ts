import { createAtom } from 'mobx';
import type { regionTable } from './region';

type RegionTable = typeof regionTable;

const arrival = createAtom('regionTable');
let table: RegionTable | undefined;
let loading: Promise<RegionTable> | undefined;

/** The region table, loaded when it is first asked for. A failed load is tried again with the next call. */
export function loadRegions(): Promise<RegionTable> {
  loading ??= import('./region').then(
    (module) => {
      table = module.regionTable;
      arrival.reportChanged();
      return table;
    },
    (failure) => {
      loading = undefined;
      throw failure;
    },
  );
  return loading;
}

/**
 * For texts that can do without region names at first: nothing until the table is there, then observers draw
 * again. Without a network they stay as they are until the next drawing asks again.
 */
export function regionsIfLoaded(): RegionTable | undefined {
  arrival.reportObserved();
  if (!table) loadRegions().catch(() => {});
  return table;
}
