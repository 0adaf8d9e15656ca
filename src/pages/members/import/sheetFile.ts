import { documents, type PickedDocument } from 'kovan-platform/documents';
import { files } from 'kovan-platform/files';
import { fetchWith, sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { toastFail, toastLoading } from 'kovan-state/toast';
import { Failure, quietly } from 'kovan-util/failure';
import { uploadExcel } from 'kovan-util/objectStorage';
import { readSheet } from 'kovan-util/spreadsheet';
import { importService } from '@/stores/members/importService';
import { type MemberSheet, membersOfSheet, refusalOf } from '@/stores/members/memberSheet';

/** Counts and row numbers only: no member's name or number belongs there. */
export const trace = (label: string, value?: unknown) => rootStore.dev.add(label, value);

/** The picker has made a copy, with the names and numbers of all members. */
const removeCopy = ({ uri }: PickedDocument) => quietly(files.remove(uri));

/** Nothing when the manager gave up, or was told why this file won't do. */
async function pickSheet(): Promise<PickedDocument | undefined> {
  const file = await inScope(documents.pick()).catch((cause) => {
    trace('上传失败', cause);
    toastFail(Failure.from(cause).message);
  });
  if (!file) return;
  trace('上传返回值', { type: file.type, size: file.size });
  const refusal = refusalOf(file);
  if (!refusal) return file;
  removeCopy(file);
  toastFail(refusal);
}

async function rowsOf({ uri }: PickedDocument) {
  try {
    return await readSheet(await documents.bytesOf(uri));
  } catch (cause) {
    // The reader itself didn't arrive: that is no fault of the file.
    if (cause instanceof Failure) return rootStore.alert.rejectWith(cause);
    trace('上传失败', '文件无法读取');
    return [];
  }
}

/** Lets the manager choose a spreadsheet, and reads it. An unreadable one has no members. */
export async function readMembers(): Promise<MemberSheet | undefined> {
  const file = await pickSheet();
  if (!file) return;
  const callback = async () => {
    const rows = await inScope(rowsOf(file).finally(() => removeCopy(file)));
    const sheet = membersOfSheet(rows, currentScope().venue);
    trace('获取到excel内容', { rows: rows.length });
    trace('获取到的错误内容', sheet.errors);
    return sheet;
  };
  return quietly(fetchWith('readMembers', { message: '正在处理中', callback }));
}

/** Hands a spreadsheet of any layout to the platform. Answers whether it got there. */
export async function sendSheet(): Promise<boolean> {
  const file = await pickSheet();
  if (!file) return false;
  const { venue: stadium_id } = currentScope();
  let excel = '';
  const sent = sendChange('members.sendSheet', {
    async before() {
      toastLoading('上传文件中');
      excel = (await uploadExcel(file, 'face')).data;
    },
    send: () => importService.postExcel({ stadium_id, excel }),
    done: '上传成功',
  });
  return Boolean(await quietly(sent.finally(() => removeCopy(file))));
}
