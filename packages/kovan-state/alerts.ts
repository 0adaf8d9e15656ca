import type { AskOptions } from './AlertBase';
import type { FetchOptions } from './Base';
import type { Change } from './change';
import { rootStore } from './rootStore';

/** Returns the store of the app's main dialog. */
export const alert = () => rootStore.alert;

export const fetchWith = <T>(name = 'common', options: FetchOptions<T> | (() => T | Promise<T>)) =>
  rootStore.alert.fetchWith(name, options);

/**
 * Like `Base.sendChange`, for screens without a store. They all share one store, in which only one change
 * with the same name runs at a time. So `name` must begin with the area of the app, as in
 * `training.addCourse`.
 */
export const sendChange = <Reply>(name: string, change: Change<Reply>) =>
  rootStore.alert.sendChange(name, change);

export const isChanging = (name: string) => rootStore.alert.loading(name);

/**
 * Asks a question. Resolves once the dialog has closed: to true if it was confirmed, otherwise to false.
 *
 *     if (await confirm({ title: '确认删除？' }))
 */
export const confirm = (options: AskOptions = {}) => rootStore.alert.tapConfirmBase(options);
export const notice = (options: AskOptions = {}) => rootStore.alert.tapAlertBase(options);
