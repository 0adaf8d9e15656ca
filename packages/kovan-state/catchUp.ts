import { isRefusal } from 'kovan-util/apiResult';
import { applySaved, mergeEdits, plainCopy } from 'kovan-util/mergeEdits';
import { compareStructural, runInAction, toJS } from 'mobx';
import type { AskOptions } from './AlertBase';
import { alert, confirm } from './alerts';
import { ifSameScreen } from './scope';

/** What the app knows about the servers' copy of a record. */
export interface SavedRecord<Data> {
  /** The record as it was last loaded or saved. */
  known: Data;
  /**
   * The record as last sent, if it is unclear whether that save succeeded. The servers have either this or
   * `known`.
   */
  sent?: Data;
}

export interface EditedRecord<Data> extends SavedRecord<Data> {
  /** The record as it is in the form. */
  data: Data;
}

/**
 * How to describe each field to the manager if someone else has changed it, too: a label, or a function that
 * returns a whole line with the current value. For a list, the function receives only the conflicting rows.
 */
export type FieldLabels<Data> = { [field in keyof Data]?: string | ((now: Data) => string) };

function describeField<Data>(field: keyof Data, now: Data, name: FieldLabels<Data>[keyof Data]) {
  if (typeof name === 'function') return name(now);
  const value = now[field];
  return `${name}：${typeof value === 'object' ? '有改动' : value || '无'}`;
}

type Row = { id?: unknown };

const rowsWithId = (list: unknown): Row[] => (Array.isArray(list) ? list.filter((row) => row?.id) : []);
const findById = (list: unknown, { id }: Row) => rowsWithId(list).find((row) => row.id === id);
const changedRows = (list: unknown, before: unknown) =>
  rowsWithId(list).filter((row) => !compareStructural(row, findById(before, row)));

/** Asks the manager to choose between two buttons. The back key closes the dialog without choosing either. */
export const ask = (question: AskOptions) =>
  confirm({ ...question, backWithCancel: false, onHardwareBackPress: () => Boolean(alert().hide()) });

/** Wraps the request that saves `sent`. Updates `known` and `sent` of `form` according to the outcome. */
export async function saving<Data, Reply>(
  form: SavedRecord<Data>,
  sent: Data,
  request: Promise<Reply>,
): Promise<Reply> {
  form.sent = sent;
  // Ignore the outcome if the form was given another record meanwhile.
  const settle = (known: Data) => form.sent === sent && Object.assign(form, { known, sent: undefined });
  try {
    const reply = await request;
    settle(sent);
    return reply;
  } catch (cause) {
    if (isRefusal(cause)) settle(form.known);
    throw cause;
  }
}

/** Whether leaving the form would lose edits. */
export const isEdited = <Data>({ known, sent, data }: EditedRecord<Data>) =>
  [known, sent].some((one) => one && !compareStructural(toJS(data), one));

/**
 * Merges the latest version of the record into the form. Call it in `before` of the change that saves the
 * form. Fields that the manager hasn't edited take the latest value. If someone else has changed what the
 * manager edited, the manager sees the current value and decides.
 *
 * Resolves to false if the manager returns to the form without deciding, or if a decision is needed but
 * `canAsk` is false. Rejects without asking if they leave the screen while the record loads.
 */
export async function catchUp<Data extends object>(
  form: EditedRecord<Data>,
  record: Data | Promise<Data>,
  names: FieldLabels<Data>,
  canAsk = true,
): Promise<boolean> {
  const now = await ifSameScreen(record);
  const edited = plainCopy(form.data);
  const known = applySaved(form.known, form.sent ?? form.known, now);
  const [mine, theirs] = [false, true].map((keepsNow) => mergeEdits(known, edited, now, keepsNow));
  const fields = Object.keys(names) as (keyof Data)[];

  const hasDeletedRow = (field: keyof Data) =>
    changedRows(edited[field], known[field]).some(
      (row) => findById(known[field], row) && !findById(now[field], row),
    );
  const deletionDialog = {
    title: '您改过的一项刚刚被删除',
    contentText: '对它的修改不再有效，是否保存其余内容？',
    cancelText: '返回',
    confirmText: '继续保存',
  };
  if (fields.some(hasDeletedRow) && !(canAsk && (await ask(deletionDialog)))) return false;

  const conflicts = fields.filter((field) => !compareStructural(mine[field], theirs[field]));
  const lines = conflicts.map((field) => {
    const conflictingRows = changedRows(theirs[field], mine[field]);
    const rows =
      conflictingRows.length && rowsWithId(now[field]).filter((row) => findById(conflictingRows, row));
    return describeField(field, rows ? { ...now, [field]: rows } : now, names[field]);
  });
  let data = mine;
  const conflictDialog = {
    title: '这里刚刚有改动',
    contentText: ['现在是', ...lines].join('\n'),
    cancelText: '保留现有',
    confirmText: '改成我的',
    cancelCallback: () => (data = theirs),
  };
  if (lines.length && !(canAsk && (await ask(conflictDialog))) && data === mine) return false;
  runInAction(() => Object.assign(form, { known: now, sent: undefined, data }));
  return true;
}
