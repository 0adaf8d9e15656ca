import { AppState } from 'react-native';

/** Ends once the app is in front. Android drops, without a word, what an app wants to open while it isn't. */
export async function inFront(): Promise<void> {
  if (AppState.currentState !== 'background') return;
  await new Promise<void>((resolve) => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      subscription.remove();
      resolve();
    });
  });
}
