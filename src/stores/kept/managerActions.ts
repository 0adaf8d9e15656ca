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

/** Only callers outside ask these of the manager's store: they would weigh on the start of the app. */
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
      // The store's own `reset` forgets the manager too.
      FormBase.prototype.reset.call(manager);
      manager.token = '';
    },
  };
  Object.assign(manager, actions);
}
