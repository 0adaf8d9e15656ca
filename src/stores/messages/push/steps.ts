import { rootStore } from 'kovan-state/rootStore';
import { timers } from '../../core/timers';
import type { NotificationMessage } from './notification';

/** What a message does; `opened`: it was tapped. */
export type Action = (message: NotificationMessage, opened: boolean) => unknown;

export const count = () => void rootStore.message.addNewMessageWithSubType();

/** A tour would lie over what the message opens. */
export const closeIntro = () => timers.after(600, () => rootStore.guide?.closeIntro());
