import type { AskOptions, FollowUp } from 'kovan-state/AlertBase';

/** Ready-made dialogs by name. Each entry is a function that returns the dialog's options. */
export type ReadyDialogs = Record<string, (...args: any[]) => AskOptions>;

export type Next = FollowUp | undefined;
