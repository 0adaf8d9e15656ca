import { rootStore } from 'kovan-state/rootStore';

const sourceOfClient: Record<string, string> = { kovanstadium: 'b', vivizeridod: 'c' };

/** Returns the `from_source` of messages and requests: "b" in the venue's app, "c" in the players' app. */
export const appSource = () => sourceOfClient[rootStore.club?.client ?? ''] ?? '';

/**
 * Whether this code runs in the players' app. Players use the same chats, but see different things in them
 * and have different permissions.
 */
export const isPlayersApp = () => (rootStore.club?.client ?? 'kovanstadium') !== 'kovanstadium';
