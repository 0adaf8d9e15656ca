import { eventBus } from 'kovan-util/eventBus';
import type { ReactNode } from 'react';
import { RootOverlay } from './overlay';

/**
 * Shows a dialog or a sheet of one's own and answers what it was closed with; nothing when it was cancelled, or
 * closed by a sign-out or by whatever leads to another screen.
 *
 *     const reason = await ask<string>((answer) => <ReasonDialog onAnswer={answer} />);
 */
export const ask = <Value,>(draw: (answer: (value?: Value) => void) => ReactNode) =>
  new Promise<Value | undefined>((resolve) => {
    const answer = (value?: Value) => {
      stopListening();
      dialog.destroy();
      resolve(value);
    };
    const stopListening = eventBus.on('ask.close', () => answer());
    const dialog = new RootOverlay(draw(answer), undefined, () => answer());
  });
