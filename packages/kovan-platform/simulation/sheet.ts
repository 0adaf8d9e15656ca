import { Alert } from 'react-native';
import type { Choice, DialogContent } from './simulate';

/**
 * Shows a system dialog and resolves to the value of the tapped choice, or to `dismissValue`. Android shows
 * at most three choices.
 */
export const showSheet = <T>({ title, lines = [] }: DialogContent, choices: Choice<T>[], dismissValue: T) =>
  new Promise<T>((resolve) => {
    const buttons = choices.map(({ text, value }) => ({ text, onPress: () => resolve(value) }));
    Alert.alert(`${title}（模拟）`, lines.join('\n'), buttons, {
      cancelable: true,
      onDismiss: () => resolve(dismissValue),
    });
  });
