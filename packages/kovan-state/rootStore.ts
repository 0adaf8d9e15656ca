import type { Base } from './Base';

/**
 * Every store by its name. Each store's module adds its own line:
 *
 *     declare module 'kovan-state/rootStore' {
 *       interface Stores { ground: GroundStore }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface Stores {}

class Registry {
  addStore(name: string, store: Base) {
    (this as Record<string, unknown>)[name] = store;
    store.setStore(rootStore);
  }

  addMulti(stores: Record<string, Base>) {
    for (const [name, store] of Object.entries(stores)) this.addStore(name, store);
  }

  removeStore(name: string) {
    delete (this as Record<string, unknown>)[name];
  }

  setStore() {
    for (const [, store] of this.all()) store.setStore(rootStore);
  }

  all(): [name: string, store: Base][] {
    return Object.entries(this) as [string, Base][];
  }
}

export type RootStore = Registry & Stores;

/**
 * The registry through which stores reach each other. They look each other up by name when a method runs, and
 * never import one another.
 */
export const rootStore = new Registry() as RootStore;
