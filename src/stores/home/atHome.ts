import { hasModal } from 'kovan-component/overlay';
import { rootStore } from 'kovan-state/rootStore';
import { inScope } from 'kovan-state/scope';
import type { HomeDialog } from 'kovan-state/stores/config';
import { eventBus } from 'kovan-util/eventBus';
import { quietly } from 'kovan-util/failure';
import { when } from 'mobx';

const name = 'atHome';

interface Notice extends HomeDialog {
  show: () => unknown;
}

async function take(notice: Notice) {
  const { config, nav } = rootStore;
  await quietly(inScope(when(() => nav.isTopRouter('HomeTab') && !hasModal())).then(notice.show));
  // Another venue has a queue of its own.
  if (config.homeDialogs[0] === notice) config.checkNextDialog();
}

eventBus.on(name, take);

/**
 * Shows something over the home once that lies open: after the home's other dialogs, and before those that come
 * later, which wait until `show` has ended.
 */
export function atHome(show: () => unknown) {
  const notice: Notice = { name, show };
  rootStore.config.addHomeDialog(notice);
}
