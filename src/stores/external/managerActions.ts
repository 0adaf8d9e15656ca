import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';

type LastRecord = Record<string, unknown> | null;

interface ManagerActions {
  init(): void;
  setLatestApply(record?: LastRecord): void;
  setLatestSignRecord(record?: LastRecord): void;
  checkShowFill(): void;
  resetData(): void;
}

declare module '../people/stadiumManager' {
  interface StadiumManagerStore extends ManagerActions {}
}

/**
 * Adds actions to `stadiumManager` that only code outside this repository uses. They are kept out of the
 * store itself so that they don't slow down the app's start.
 */
export function addManagerActions() {
  const { stadiumManager: manager } = rootStore;
  const actions: ManagerActions = {
    init() {},
    setLatestApply(record) {
      manager.latest_apply = record ?? {};
    },
    setLatestSignRecord(record) {
      manager.latest_sign_record = record ?? {};
    },
    checkShowFill() {
      if (!manager.can_submit) manager.showFill();
    },
    resetData() {
      // Only reset the form: the store's own `reset` would also clear the manager's record.
      FormBase.prototype.reset.call(manager);
      manager.token = '';
    },
  };
  Object.assign(manager, actions);
}
