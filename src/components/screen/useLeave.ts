import { useRoute } from '@react-navigation/native';
import type { Navigator } from 'kovan-state/navigator';
import { closeScreen } from './closeScreen';

export const isInStack = (navigation: Navigator, key: string) =>
  navigation.getState().routes.some((route) => route.key === key);

/** Returns a function that closes this screen after a save. It does nothing if the user has already left. */
export function useLeave(navigation: Navigator) {
  const { key } = useRoute();
  return function leave() {
    if (isInStack(navigation, key)) closeScreen(navigation);
  };
}
