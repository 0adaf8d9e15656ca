import { documents, type PickedDocument } from 'kovan-platform/documents';
import { files } from 'kovan-platform/files';
import { fetchWith, sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { toastFail, toastLoading } from 'kovan-state/toast';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { uploadExcel } from 'kovan-util/objectStorage';
import { readSheet } from 'kovan-util/spreadsheet';
import { importService } from '@/stores/members/importService';
import { getFileError, type MemberSheet, parseMemberSheet } from '@/stores/members/memberSheet';

/**
 * Adds an entry to the developer log. Pass only counts and row numbers, never a member's name or phone
 * number.
 */
export const logImport = (label: string, value?: unknown) => rootStore.dev.add(label, value);

/** Deletes the picker's copy of the file, which holds the names and phone numbers of all members. */
const removeCopy = ({ uri }: PickedDocument) => ignoreFailure(files.remove(uri));

/**
 * Lets the manager choose a file. Resolves to `undefined` if they cancel or if the file is rejected. In the
 * second case, a toast gives the reason.
 */
async function pickSheet(): Promise<PickedDocument | undefined> {
  const file = await ifSameVenue(documents.pick()).catch((cause) => {
    logImport('上传失败', cause);
    toastFail(Failure.from(cause).message);
  });
  if (!file) return;
  logImport('上传返回值', { type: file.type, size: file.size });
  const errorText = getFileError(file);
  if (!errorText) return file;
  removeCopy(file);
  toastFail(errorText);
}

async function readRows({ uri }: PickedDocument) {
  try {
    return await readSheet(await documents.bytesOf(uri));
  } catch (cause) {
    // A `Failure` means that the spreadsheet reader couldn't be loaded. Report that instead of blaming the
    // file.
    if (cause instanceof Failure) return rootStore.alert.rejectWith(cause);
    logImport('上传失败', '文件无法读取');
    return [];
  }
}

/**
 * Lets the manager choose a spreadsheet, and reads it. If the file can't be read, the result has no members.
 */
export async function readMembers(): Promise<MemberSheet | undefined> {
  const file = await pickSheet();
  if (!file) return;
  const callback = async () => {
    const rows = await ifSameVenue(readRows(file).finally(() => removeCopy(file)));
    const sheet = parseMemberSheet(rows, currentScope().venue);
    logImport('获取到excel内容', { rows: rows.length });
    logImport('获取到的错误内容', sheet.errors);
    return sheet;
  };
  return ignoreFailure(fetchWith('readMembers', { message: '正在处理中', callback }));
}

/**
 * Lets the manager choose a spreadsheet of any layout, and uploads it for the platform to import. Resolves to
 * true if it was sent.
 */
export async function sendSheet(): Promise<boolean> {
  const file = await pickSheet();
  if (!file) return false;
  const { venue: stadium_id } = currentScope();
  let excel = '';
  const change = sendChange('members.sendSheet', {
    async before() {
      toastLoading('上传文件中');
      excel = (await uploadExcel(file, 'face')).data;
    },
    send: () => importService.postExcel({ stadium_id, excel }),
    successText: '上传成功',
  });
  return Boolean(await ignoreFailure(change.finally(() => removeCopy(file))));
}
