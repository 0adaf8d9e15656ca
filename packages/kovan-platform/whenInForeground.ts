import { AppState } from 'react-native';

/**
 * Resolves once the app is in the foreground. Android silently ignores what an app tries to open from the
 * background.
 */
export async function whenInForeground(): Promise<void> {
  if (AppState.currentState !== 'background') return;
  await new Promise<void>((resolve) => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      subscription.remove();
      resolve();
    });
  });
}
