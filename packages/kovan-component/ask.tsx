import { eventBus } from 'kovan-util/eventBus';
import type { ReactNode } from 'react';
import { RootOverlay } from './overlay';

/**
 * Shows a custom dialog or sheet. Resolves to the value passed to `answer`. Resolves to `undefined` if the
 * dialog was cancelled, or closed because the app moved to another screen, the user signed out or the current
 * venue changed.
 *
 *     const reason = await ask<string>((answer) => <ReasonDialog onAnswer={answer} />);
 */
export const ask = <Value,>(render: (answer: (value?: Value) => void) => ReactNode) =>
  new Promise<Value | undefined>((resolve) => {
    const answer = (value?: Value) => {
      stopListening();
      dialog.destroy();
      resolve(value);
    };
    const stopListening = eventBus.on('ask.close', () => answer());
    const dialog = new RootOverlay(render(answer), undefined, () => answer());
  });
