import { Failure, type ResultFlags } from './failure';
import { inOrder } from './inOrder';

/** The form of every reply of the platform's servers; 200 is success. */
export interface ApiEnvelope<T = unknown> {
  code: number;
  message: string;
  data: T;
}

/** How the last request of a path went. */
export interface ApiResultState extends ResultFlags {
  pending: boolean;
  succeed: boolean;
}

export const networkBusyText = '网络异常，请稍后再试~';
export const networkBrokenText = '网络出问题啦~';
/** Told at once, whoever has asked. */
export const lineBrokenText = '网络连接错误！';

export function readEnvelope(body: unknown): ApiEnvelope | undefined {
  if (typeof body !== 'object' || body === null) return undefined;
  const reply = body as Record<string, any>;
  const code = Number(reply.code ?? reply.Code ?? Number.NaN);
  if (Number.isNaN(code)) return undefined;
  // Null says that there is nothing, which differs from no answer yet.
  const data = inOrder(reply.data ?? reply.Data ?? null);
  return { code, message: String(reply.message ?? reply.Message ?? ''), data };
}

function flagsOf(code: number): ResultFlags {
  if (code === 400) return { isBadRequest: true, isCommonError: true };
  if (code === 403) return { isNotPermission: true };
  if (code === 404) return { isNotFound: true };
  if (code >= 500 && code <= 599) return { isServerError: true };
  return { isCommonError: true };
}

export const refused = ({ code, message, data }: ApiEnvelope) =>
  new Failure(message, { code, data, ...flagsOf(code) });

/** For a request that has done nothing unless its reply has data. A `text` stands: the reply may speak of success. */
export async function filled<Data>(reply: Promise<ApiEnvelope<Data>>, text?: string) {
  const { data, message, code } = await reply;
  if (!data) throw refused({ code, data, message: text ?? (message || '操作失败，请稍后再试') });
  return { data };
}

/** For a page that shows one record: without it, or with an empty one, there is nothing to wait for. */
export async function existing<Data>(answer: Promise<{ data: Data }>, missing: string) {
  const { data } = await answer;
  if (!data || (Array.isArray(data) && !data.length)) throw new Failure(missing);
  return { data };
}

/** An HTTP error without an envelope, or a reply that is none. */
export const unreadable = (status: number) =>
  new Failure(networkBrokenText, {
    code: status,
    ...(status >= 500 && status <= 599 ? { isServerError: true } : { isNetWorkError: true }),
  });

export const unreachable = (timedOut = false) =>
  new Failure(networkBusyText, {
    code: 504,
    ...(timedOut ? { isNetWorkTimeout: true } : { isNetWorkError: true }),
  });

/** The server has judged the request and said no. A broken line or a server in trouble has judged nothing. */
export function isRefusal(cause: unknown): boolean {
  const { isNetWorkError, isNetWorkTimeout, isServerError, stale } = Failure.from(cause);
  return !(isNetWorkError || isNetWorkTimeout || isServerError || stale);
}

/** For what may not be there: servers that refuse to tell of it have none. A broken line says nothing. */
export const unlessRefused = <Data>(answer: Promise<{ data: Data }>) =>
  answer.catch((cause): { data: Data | null } => {
    if (isRefusal(cause)) return { data: null };
    throw cause;
  });
