import { useEventOverlay } from 'kovan-component/eventOverlay';
import { rootStore } from 'kovan-state/rootStore';
import type { HomeDialog } from 'kovan-state/stores/config';

/**
 * Returns the state of a dialog that the event `name` opens on the home screen, such as an ad. These dialogs
 * are queued and shown one at a time: `closeWithCheck` closes this one and opens the next, whatever its type.
 */
export function useHomeDialog<Entry extends HomeDialog>(name: string) {
  const { visible, values, close } = useEventOverlay<[Entry]>(name);
  const closeWithCheck = () => {
    close();
    rootStore.config.checkNextDialog();
  };
  return { visible, entry: values[0], close, closeWithCheck };
}
