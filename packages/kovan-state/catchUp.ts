import { isRefusal } from 'kovan-util/apiResult';
import { arrived, broughtUp, plain } from 'kovan-util/versions';
import { compareStructural, runInAction, toJS } from 'mobx';
import type { AskOptions } from './AlertBase';
import { alert, confirm } from './alerts';
import { whileHere } from './scope';

/** What the servers have of a record, as far as it is known here. */
export interface Saved<Data> {
  /** As it was read, or as it was saved from here. */
  known: Data;
  /** What was saved from here without a clear answer: they have either this or what is `known`. */
  sent?: Data;
}

/** A record while it is edited. */
export interface Edited<Data> extends Saved<Data> {
  /** As it stands in the form. */
  data: Data;
}

/** What a field is called, or the line that says what it is by now: of a list, the rows that are asked about. */
export type FieldNames<Data> = { [field in keyof Data]?: string | ((now: Data) => string) };

function lineOf<Data>(field: keyof Data, now: Data, name: FieldNames<Data>[keyof Data]) {
  if (typeof name === 'function') return name(now);
  const value = now[field];
  return `${name}：${typeof value === 'object' ? '有改动' : value || '无'}`;
}

type Row = { id?: unknown };

const rowsIn = (list: unknown): Row[] => (Array.isArray(list) ? list.filter((row) => row?.id) : []);
const inRows = (list: unknown, { id }: Row) => rowsIn(list).find((row) => row.id === id);
const changedRows = (list: unknown, before: unknown) =>
  rowsIn(list).filter((row) => !compareStructural(row, inRows(before, row)));

/** The back key leads to the form. */
const ask = (question: AskOptions) =>
  confirm({ ...question, backWithCancel: false, onHardwareBackPress: () => Boolean(alert().hide()) });

/** Around the request by which `sent` goes out: so the form knows what the servers have, or may have, from then on. */
export async function saving<Data, Reply>(
  form: Saved<Data>,
  sent: Data,
  answer: Promise<Reply>,
): Promise<Reply> {
  form.sent = sent;
  // Another record may have come meanwhile.
  const settle = (known: Data) => form.sent === sent && Object.assign(form, { known, sent: undefined });
  try {
    const reply = await answer;
    settle(sent);
    return reply;
  } catch (cause) {
    if (isRefusal(cause)) settle(form.known);
    throw cause;
  }
}

/** Whether leaving a form loses something. */
export const isEdited = <Data>({ known, sent, data }: Edited<Data>) =>
  [known, sent].some((one) => one && !compareStructural(toJS(data), one));

/**
 * For `before` of a save, with the record as it is by now: what wasn't touched in the form follows it. Where somebody
 * has changed the same thing, the manager reads what stands there and decides. Answers no when he goes back instead;
 * whoever has left the screen while it was read is asked nothing. Where nobody `asks`, any question is a no.
 */
export async function catchUp<Data extends object>(
  form: Edited<Data>,
  record: Data | Promise<Data>,
  names: FieldNames<Data>,
  asks = true,
): Promise<boolean> {
  const now = await whileHere(record);
  const typed = plain(form.data);
  const known = arrived(form.known, form.sent ?? form.known, now);
  const [mine, theirs] = [false, true].map((keepsNow) => broughtUp(known, typed, now, keepsNow));
  const fields = Object.keys(names) as (keyof Data)[];

  const isGone = (field: keyof Data) =>
    changedRows(typed[field], known[field]).some(
      (row) => inRows(known[field], row) && !inRows(now[field], row),
    );
  const loss = {
    title: '您改过的一项刚刚被删除',
    contentText: '对它的修改不再有效，是否保存其余内容？',
    cancelText: '返回',
    confirmText: '继续保存',
  };
  if (fields.some(isGone) && !(asks && (await ask(loss)))) return false;

  const clashes = fields.filter((field) => !compareStructural(mine[field], theirs[field]));
  const lines = clashes.map((field) => {
    const disputed = changedRows(theirs[field], mine[field]);
    const rows = disputed.length && rowsIn(now[field]).filter((row) => inRows(disputed, row));
    return lineOf(field, rows ? { ...now, [field]: rows } : now, names[field]);
  });
  let data = mine;
  const clash = {
    title: '这里刚刚有改动',
    contentText: ['现在是', ...lines].join('\n'),
    cancelText: '保留现有',
    confirmText: '改成我的',
    cancelCallback: () => (data = theirs),
  };
  if (lines.length && !(asks && (await ask(clash))) && data === mine) return false;
  runInAction(() => Object.assign(form, { known: now, sent: undefined, data }));
  return true;
}
