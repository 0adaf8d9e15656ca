import type { AskOptions } from './AlertBase';
import type { FetchOptions } from './Base';
import type { Change } from './change';
import { rootStore } from './rootStore';

/** The store behind the app's main dialog. */
export const alert = () => rootStore.alert;

export const fetchWith = <T>(name = 'common', options: FetchOptions<T> | (() => T | Promise<T>)) =>
  rootStore.alert.fetchWith(name, options);

/** `Base.sendChange` for a screen without a store. The name is the screen's own: `training.addCourse`. */
export const sendChange = <Reply>(name: string, what: Change<Reply>) =>
  rootStore.alert.sendChange(name, what);

export const isChanging = (name: string) => rootStore.alert.loading(name);

/** `if (await confirm({ title: '确认删除？' }))`: yes once the dialog was confirmed and has closed. */
export const confirm = (options: AskOptions = {}) => rootStore.alert.tapConfirmBase(options);
export const notice = (options: AskOptions = {}) => rootStore.alert.tapAlertBase(options);
