import { rootStore } from 'kovan-state/rootStore';
import type { HomeDialog } from 'kovan-state/stores/config';
import { eventBus } from 'kovan-util/eventBus';
import { quietly } from 'kovan-util/failure';

const name = 'atHome';

interface Notice extends HomeDialog {
  show: () => unknown;
}

/** Ends the turn of that dialog, unless the queue is another venue's by now. */
export function endTurn(dialog?: HomeDialog) {
  const { config } = rootStore;
  if (dialog && config.homeDialogs[0] === dialog) config.checkNextDialog();
}

eventBus.on(name, async (notice: Notice) => {
  await quietly((async () => notice.show())());
  endTurn(notice);
});

/**
 * Shows something over the home once that lies open: after the home's other dialogs, and before those that come
 * later, which wait until `show` has ended.
 */
export function atHome(show: () => unknown) {
  const notice: Notice = { name, show };
  rootStore.config.addHomeDialog(notice);
}
