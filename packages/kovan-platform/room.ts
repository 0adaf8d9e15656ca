import { Paths } from 'expo-file-system';
import { failed } from './error';

const minFreeSpace = 50 * 1024 * 1024;

/**
 * Returns the error to throw after a failed write to the phone's storage. If less than 50 MB is free, the
 * error says so instead of using `message`, because the system seldom names this cause.
 */
export const writeFailed = (message: string, cause?: unknown) =>
  failed(Paths.availableDiskSpace < minFreeSpace ? '手机空间不足，请先清理' : message, cause);
