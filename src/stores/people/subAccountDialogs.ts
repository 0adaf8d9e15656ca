import { action, extendObservable } from 'mobx';

/**
 * For each dialog, the name of the flag that says whether it is open. The keys are part of the method names,
 * as in `openDialogApply`.
 */
const flags = {
  SubAccountAdd: 'subAccountAddVisible',
  SubAccessSetting: 'subAccessSettingVisible',
  DialogCustomerService: 'dialogCustomerServiceVisible',
  DialogApply: 'dialogApplyVisible',
  DialogOpenWexin: 'dialogOPenWexinGuideVisible',
  DialogOfflineApplyChecked: 'dialogOfflineApplyCheckedVisible',
  DialogOnlineApplyChecked: 'dialogOnlineApplyCheckedVisible',
} as const;

type Dialog = keyof typeof flags;
type Flags = Record<(typeof flags)[Dialog], boolean>;

/**
 * The dialogs' flags, and methods to open, hide and toggle the dialogs. A toggle method that is called with
 * true always opens its dialog.
 */
export type SubAccountDialogs = Flags &
  Record<`${'open' | 'hide'}${Dialog}`, () => void> &
  Record<`toggle${Dialog}`, (force?: unknown) => void>;

export const hiddenDialogs = Object.fromEntries(Object.values(flags).map((flag) => [flag, false])) as Flags;

export function withDialogs<Store extends object>(store: Store) {
  const observableStore = extendObservable(store, hiddenDialogs);
  for (const [dialog, flag] of Object.entries(flags)) {
    const set = action((visible: boolean) => void Object.assign(observableStore, { [flag]: visible }));
    Object.assign(observableStore, {
      [`open${dialog}`]: () => set(true),
      [`hide${dialog}`]: () => set(false),
      [`toggle${dialog}`]: (force?: unknown) => set(force === true || !observableStore[flag]),
    });
  }
  return observableStore as Store & SubAccountDialogs;
}
