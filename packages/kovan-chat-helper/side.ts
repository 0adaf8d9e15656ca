import { rootStore } from 'kovan-state/rootStore';

const sides: Record<string, string> = { kovanstadium: 'b', vivizeridod: 'c' };

/** "b" for what the venue's app sends, "c" for the players'. */
export const ownSide = () => sides[rootStore.club?.client ?? ''] ?? '';

/** The chats are the players' too, who see and may do other things in them. */
export const isPlayersApp = () => (rootStore.club?.client ?? 'kovanstadium') !== 'kovanstadium';
