import { PlatformError } from '../error';
import type { WechatFailure } from './types';

export const CANCELLED = -2;

export function wechatFailure(
  errStr: string,
  errCode: number,
  cause?: unknown,
): PlatformError & WechatFailure {
  const error = Object.assign(new PlatformError(errStr, errCode), { code: errCode, errCode, errStr, cause });
  error.cancelled = errCode === CANCELLED;
  return error;
}
