import { action, extendObservable } from 'mobx';

/** Each dialog by the word in its actions, with its flag. */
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

/** A toggle that is given true opens. */
export type SubAccountDialogs = Flags &
  Record<`${'open' | 'hide'}${Dialog}`, () => void> &
  Record<`toggle${Dialog}`, (force?: unknown) => void>;

export const hiddenDialogs = Object.fromEntries(Object.values(flags).map((flag) => [flag, false])) as Flags;

export function withDialogs<Store extends object>(store: Store) {
  const own = extendObservable(store, hiddenDialogs);
  for (const [dialog, flag] of Object.entries(flags)) {
    const set = action((visible: boolean) => void Object.assign(own, { [flag]: visible }));
    Object.assign(own, {
      [`open${dialog}`]: () => set(true),
      [`hide${dialog}`]: () => set(false),
      [`toggle${dialog}`]: (force?: unknown) => set(force === true || !own[flag]),
    });
  }
  return own as Store & SubAccountDialogs;
}
