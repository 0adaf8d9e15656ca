import { broughtUp } from 'kovan-util/versions';
import { compareStructural, runInAction } from 'mobx';
import { alert, confirm } from './alerts';

/** A record of the servers while it is edited. */
export interface Edited<Data> {
  /** As it was read. */
  known: Data;
  /** As it stands in the form. */
  data: Data;
}

/** What a field is called, or the line that says what it is by now. */
export type FieldNames<Data> = { [field in keyof Data]?: string | ((now: Data) => string) };

function lineOf<Data>(field: keyof Data, now: Data, name: FieldNames<Data>[keyof Data]) {
  if (typeof name === 'function') return name(now);
  const value = now[field];
  return `${name}：${typeof value === 'object' ? '有改动' : value || '无'}`;
}

/**
 * For `before` of a save, with the record as it is by now: what wasn't touched in the form follows it. Where somebody
 * has changed the same thing, the manager reads what stands there and decides. Answers no when he does neither.
 */
export async function catchUp<Data extends object>(
  form: Edited<Data>,
  now: Data,
  names: FieldNames<Data>,
): Promise<boolean> {
  const [mine, theirs] = [false, true].map((keepsNow) => broughtUp(form.known, form.data, now, keepsNow));
  const isClash = (field: keyof Data) => !compareStructural(mine[field], theirs[field]);
  const clashes = (Object.keys(now) as (keyof Data)[]).filter(isClash);
  let data = mine;
  if (clashes.length) {
    const isMine = await confirm({
      title: '这里刚刚有改动',
      contentText: ['现在是', ...clashes.map((field) => lineOf(field, now, names[field]))].join('\n'),
      cancelText: '保留现有',
      confirmText: '改成我的',
      cancelCallback: () => (data = theirs),
      // Back to the form.
      backWithCancel: false,
      onHardwareBackPress: () => Boolean(alert().hide()),
    });
    if (!isMine && data === mine) return false;
  }
  runInAction(() => Object.assign(form, { known: now, data }));
  return true;
}
