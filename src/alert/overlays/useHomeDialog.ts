import { useEventOverlay } from 'kovan-component/eventOverlay';
import { rootStore } from 'kovan-state/rootStore';
import type { HomeDialog } from 'kovan-state/stores/config';

/** One entry of the home dialogs' queue at a time; closing it brings up the next, of whatever kind. */
export function useHomeDialog<Entry extends HomeDialog>(name: string) {
  const { visible, values, close } = useEventOverlay<[Entry]>(name);
  const closeWithCheck = () => {
    close();
    rootStore.config.checkNextDialog();
  };
  return { visible, entry: values[0], close, closeWithCheck };
}
