import { useEventOverlay } from 'kovan-component/eventOverlay';
import { rootStore } from 'kovan-state/rootStore';
import type { HomeDialog } from 'kovan-state/stores/config';

/**
 * State of the home dialogs that the event `name` opens. Home dialogs are queued and shown one at a time:
 * `closeWithCheck` closes the current one and opens the next, whatever its type.
 */
export function useHomeDialog<Entry extends HomeDialog>(name: string) {
  const { visible, values, close } = useEventOverlay<[Entry]>(name);
  const closeWithCheck = () => {
    close();
    rootStore.config.checkNextDialog();
  };
  return { visible, entry: values[0], close, closeWithCheck };
}
