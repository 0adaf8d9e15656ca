import { hasModal } from 'kovan-component/overlay';
import { ConfigStore } from 'kovan-state/stores/config';
import { type IReactionDisposer, when } from 'mobx';

/** The home's dialogs come one by one, once nothing lies over it: none covers what its manager has begun. */
export class HomeConfigStore extends ConfigStore {
  #waiting: IReactionDisposer | undefined;

  #isHomeFree = () => {
    const { nav } = this.rootStore;
    return nav.isTopRouter('HomeTab') && !nav.isDrawerOpen && !hasModal();
  };

  override showNextDialog() {
    this.#waiting?.();
    // Meanwhile another venue may have come, with dialogs of its own.
    this.#waiting = when(this.#isHomeFree, () => super.showNextDialog());
  }
}
