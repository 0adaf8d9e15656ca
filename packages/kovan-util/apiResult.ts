import { Failure, type ResultFlags } from './failure';
import { normalizeReply } from './normalizeReply';

/** The format of every response from the platform's servers. Code 200 is success. */
export interface ApiEnvelope<T = unknown> {
  code: number;
  message: string;
  data: T;
}

/** State of the last request to a path. */
export interface ApiResultState extends ResultFlags {
  pending: boolean;
  succeed: boolean;
}

export const networkBusyText = '网络异常，请稍后再试~';
export const networkBrokenText = '网络出问题啦~';
/** Shown as a toast whenever a request gets no readable response, unless the request is `quiet`. */
export const noConnectionText = '网络连接错误！';

export function readEnvelope(body: unknown): ApiEnvelope | undefined {
  if (typeof body !== 'object' || body === null) return undefined;
  const reply = body as Record<string, any>;
  const code = Number(reply.code ?? reply.Code ?? Number.NaN);
  if (Number.isNaN(code)) return undefined;
  // Use `null` if the response has no data: `undefined` means that there is no response yet.
  const data = normalizeReply(reply.data ?? reply.Data ?? null);
  return { code, message: String(reply.message ?? reply.Message ?? ''), data };
}

function flagsOf(code: number): ResultFlags {
  if (code === 400) return { isBadRequest: true, isCommonError: true };
  if (code === 403) return { isNotPermission: true };
  if (code === 404) return { isNotFound: true };
  if (code >= 500 && code <= 599) return { isServerError: true };
  return { isCommonError: true };
}

/**
 * Returns the failure for a response that isn't a success. If its HTTP `status` says that the server has
 * failed, that counts more than the code: an error in the server's own code often has the code 0, although
 * the server may already have made the change.
 */
export const refusedFailure = ({ code, message, data }: ApiEnvelope, status = 200) =>
  new Failure(message, { code, data, ...flagsOf(status >= 500 ? status : code) });

/**
 * Throws if the response has no data. Use it for requests where missing data means that nothing was done.
 * `text` replaces the response's message, which may report success.
 */
export async function requireData<Data>(request: Promise<ApiEnvelope<Data>>, text?: string) {
  const { data, message, code } = await request;
  if (!data) throw refusedFailure({ code, data, message: text ?? (message || '操作失败，请稍后再试') });
  return { data };
}

/**
 * Throws an error with the message `missing` if the response has no record or an empty one. For pages that
 * would otherwise wait for the record forever.
 */
export async function requireRecord<Data>(request: Promise<{ data: Data }>, missing: string) {
  const { data } = await request;
  if (!data || (Array.isArray(data) && !data.length)) throw new Failure(missing);
  return { data };
}

/** Returns the failure for an HTTP error or any other response without an envelope. */
export const unreadableFailure = (status: number) =>
  new Failure(networkBrokenText, {
    code: status,
    ...(status >= 500 && status <= 599 ? { isServerError: true } : { isNetWorkError: true }),
  });

export const unreachableFailure = (timedOut = false) =>
  new Failure(networkBusyText, {
    code: 504,
    ...(timedOut ? { isNetWorkTimeout: true } : { isNetWorkError: true }),
  });

/** Whether the server has refused the request. False if the connection was broken or the server failed. */
export function isRefusal(cause: unknown): boolean {
  const { isNetWorkError, isNetWorkTimeout, isServerError, stale } = Failure.from(cause);
  return !(isNetWorkError || isNetWorkTimeout || isServerError || stale);
}

/**
 * Resolves to `null` data if the servers refuse the request, which they may do if the record doesn't exist.
 * Other failures still reject, because they don't show whether the record exists.
 */
export const nullIfRefused = <Data>(request: Promise<{ data: Data }>) =>
  request.catch((cause): { data: Data | null } => {
    if (isRefusal(cause)) return { data: null };
    throw cause;
  });
