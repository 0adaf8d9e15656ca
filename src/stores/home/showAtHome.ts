import { rootStore } from 'kovan-state/rootStore';
import type { HomeDialog } from 'kovan-state/stores/config';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';

const name = 'atHome';

interface Notice extends HomeDialog {
  show: () => unknown;
}

/**
 * Removes a finished dialog from the home screen's queue of dialogs, and shows the next one. Does nothing if
 * the queue now belongs to another venue.
 */
export function finishHomeDialog(dialog?: HomeDialog) {
  const { config } = rootStore;
  if (dialog && config.homeDialogs[0] === dialog) config.checkNextDialog();
}

eventBus.on(name, async (notice: Notice) => {
  await ignoreFailure((async () => notice.show())());
  finishHomeDialog(notice);
});

/**
 * Calls `show` when the home screen is visible and its earlier dialogs are done. Dialogs that are queued
 * later wait until `show` has finished.
 */
export function showAtHome(show: () => unknown) {
  const notice: Notice = { name, show };
  rootStore.config.addHomeDialog(notice);
}
