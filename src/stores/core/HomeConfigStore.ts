import { hasModal } from 'kovan-component/overlay';
import { ConfigStore } from 'kovan-state/stores/config';
import { type IReactionDisposer, when } from 'mobx';

/**
 * Shows the home screen's dialogs one at a time, and only while nothing else is open above it, so that no
 * dialog interrupts the manager.
 */
export class HomeConfigStore extends ConfigStore {
  #stopWaiting: IReactionDisposer | undefined;

  #isHomeFree = () => {
    const { nav } = this.rootStore;
    return nav.isTopRouter('HomeTab') && !nav.isDrawerOpen && !hasModal();
  };

  override showNextDialog() {
    this.#stopWaiting?.();
    // Pick the dialog only when it can be shown: the venue, and with it the dialogs, may have changed by
    // then.
    this.#stopWaiting = when(this.#isHomeFree, () => super.showNextDialog());
  }
}
