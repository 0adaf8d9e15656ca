import { rootStore } from 'kovan-state/rootStore';
import { timers } from '../../core/timers';
import type { NotificationMessage } from './notification';

/** Handles a push message. `opened` is true if the message was tapped. */
export type Action = (message: NotificationMessage, opened: boolean) => unknown;

export const updateUnreadCount = () => void rootStore.message.addNewMessageWithSubType();

/** Closes the guided tour, which would cover the screen that the message opens. */
export const closeIntro = () => timers.after(600, () => rootStore.guide?.closeIntro());
