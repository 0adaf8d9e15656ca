import { Alert } from 'react-native';
import type { Choice, Question } from './simulate';

/** The phone's own dialog. On Android it has room for three choices. */
export const showSheet = <T>({ title, lines = [] }: Question, choices: Choice<T>[], onEscape: T) =>
  new Promise<T>((resolve) => {
    const buttons = choices.map(({ text, value }) => ({ text, onPress: () => resolve(value) }));
    Alert.alert(`${title}（模拟）`, lines.join('\n'), buttons, {
      cancelable: true,
      onDismiss: () => resolve(onEscape),
    });
  });
