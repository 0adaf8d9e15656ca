import { Paths } from 'expo-file-system';
import { failed } from './error';

const least = 50 * 1024 * 1024;

/** For what writes a file on the phone: a full one seldom says that it is. */
export const failedWriting = (message: string, cause?: unknown) =>
  failed(Paths.availableDiskSpace < least ? '手机空间不足，请先清理' : message, cause);
