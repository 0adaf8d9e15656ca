import { useRoute } from '@react-navigation/native';
import type { Navigator } from 'kovan-state/navigator';
import { closeScreen } from './closeScreen';

export const isInStack = (navigation: Navigator, key: string) =>
  navigation.getState().routes.some((route) => route.key === key);

/** Answers `leave`, for after a save: it closes this screen, and does nothing when the user has left meanwhile. */
export function useLeave(navigation: Navigator) {
  const { key } = useRoute();
  return function leave() {
    if (isInStack(navigation, key)) closeScreen(navigation);
  };
}
