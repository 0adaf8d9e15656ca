import type { AskOptions } from './AlertBase';
import type { FetchOptions } from './Base';
import { rootStore } from './rootStore';

/** The store behind the app's main dialog. */
export const alert = () => rootStore.alert;

export const fetchWith = <T>(name = 'common', options: FetchOptions<T> | (() => T | Promise<T>)) =>
  rootStore.alert.fetchWith(name, options);

export const tapConfirmBase = (options: AskOptions = {}) => rootStore.alert.tapConfirmBase(options);
export const tapAlertBase = (options: AskOptions = {}) => rootStore.alert.tapAlertBase(options);

/** `if (await confirm({ title: '确认删除？' }))`: yes once the dialog was confirmed and has closed. */
export { tapAlertBase as notice, tapConfirmBase as confirm };
