import type { AskOptions, FollowUp } from 'kovan-state/AlertBase';

/** What a ready-made dialog says and does, from the arguments of its operation. */
export type ReadyDialogs = Record<string, (...args: any[]) => AskOptions>;

export type Next = FollowUp | undefined;
