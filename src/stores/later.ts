/**
 * Stores that others already call by name but that don't exist yet. A missing store does nothing, so each of
 * them may be undefined. A new store takes its name out of this list and declares itself in its own module.
 */
type LaterName = 'chatConfig';

type Later = { [name in LaterName]?: any };

declare module 'kovan-state/rootStore' {
  interface Stores extends Later {}
}

export {};
