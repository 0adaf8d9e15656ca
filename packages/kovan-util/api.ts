import { device } from 'kovan-platform/device';
import {
  type ApiEnvelope,
  type ApiResultState,
  lineBrokenText,
  networkBrokenText,
  networkBusyText,
  readEnvelope,
  refused,
  unreachable,
  unreadable,
} from './apiResult';
import { encodeForm, withQuery } from './encode';
import { Failure, flagNames, handled } from './failure';
import { maskSecrets } from './mask';
import { deviceKnown, getDeviceInfo } from './requestParams';
import { settings } from './settings';
import { isOnHostOf } from './urls';

export interface ApiOptions {
  headers?: Record<string, string>;
  /** Milliseconds; 30 seconds when not given. */
  timeout?: number;
  /** A 403 that carries data tells of a limit and ends no sign-in, whatever its text says. */
  limited?: boolean;
  /** The debug trace is told that it was sent, and nothing of what it says: it is about people from outside. */
  confidential?: boolean;
  /** Nobody has asked for it: that the line was broken isn't told. */
  quiet?: boolean;
}

/** What the debug trace is told of a request, without secrets. */
export interface ApiTrace {
  method: string;
  succeed: boolean;
  baseUrl: string;
  path: string;
  params: object;
  answer?: ApiEnvelope;
  failure?: string;
  status?: number;
}

type Transport = (url: string, init: RequestInit) => Promise<Response>;

let transport: Transport = (url, init) => fetch(url, init);

/** Tests put the sandbox in the place of the network. */
export const setTransport = (next?: Transport) => {
  transport = next ?? ((url, init) => fetch(url, init));
};

/** A request outside the platform's envelope: uploads to the object storage. */
export const sendPlain: Transport = (url, init) => transport(url, init);

const isFullAddress = (path: string) => /^https?:\/\//i.test(path);
const maxAttempts = 3;
/** The debug trace keeps hundreds of answers; of a list, so many entries show what it is like. */
const tracedEntries = 30;
/** A phone's `fetch` doesn't know `cache` and keeps answers on disk. A browser needs the servers' leave for this. */
const unkept = { 'Cache-Control': 'no-store, no-cache' };
const formType = 'application/x-www-form-urlencoded';

/** Browsers word a broken connection differently, but all of them throw a TypeError; phones a plain error. */
const isBrokenLine = (name: string, message: string) =>
  name === 'TypeError' || name === 'AbortError' || message.startsWith('fetch failed');

interface Sending {
  method: string;
  path: string;
  params: Record<string, any>;
  options: ApiOptions;
  body?: string;
  contentType?: string;
}

type Encode = (params: object) => string;

export function createNew() {
  let token = '';
  let baseUrl = '';
  let extra: Record<string, any> = {};
  let onToast: (text: string) => void = () => {};
  let onLogout: (message: string) => unknown = () => {};
  let onAfter: ((trace: ApiTrace) => void) | undefined;
  const results = new Map<string, ApiResultState>();

  /** Token and device data are for the platform's own hosts only. */
  function isOwn(path: string) {
    if (!isFullAddress(path)) return true;
    const own = [baseUrl, ...Object.values(settings.environments).flatMap(({ api, chat }) => [api, chat])];
    return isOnHostOf(path, own);
  }

  const merged = (path: string, params: object): Record<string, any> =>
    isOwn(path) ? { ...getDeviceInfo(), ...extra, ...params } : { ...params };

  async function exchange({ method, path, options, params, body, contentType }: Sending) {
    const url = isFullAddress(path) ? path : baseUrl + path;
    const abort = new AbortController();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const timeout = new Promise<never>((_, reject) => {
      timer = setTimeout(() => {
        abort.abort();
        reject(unreachable(true));
      }, options.timeout ?? 30_000);
    });
    const headers: Record<string, string> = {
      Accept: 'application/json',
      ...(isOwn(path) && { Authorization: token && `Bearer ${token}` }),
      ...(contentType && { 'Content-Type': contentType }),
      ...(device.os !== 'web' && unkept),
      ...options.headers,
    };
    const send = async () => {
      const response = await transport(body === undefined ? withQuery(url, params) : url, {
        method,
        headers,
        body,
        cache: 'no-store',
        signal: abort.signal,
      });
      return { status: response.status, text: await response.text() };
    };
    try {
      return await Promise.race([send(), timeout]);
    } catch (cause) {
      if (cause instanceof Failure) throw cause;
      const { message = '', name = '' } = (cause ?? {}) as Error;
      if (isBrokenLine(name, message)) throw unreachable();
      throw message ? new Failure(message, { code: 504, isNetWorkError: true }) : unreadable(504);
    } finally {
      clearTimeout(timer);
    }
  }

  function parse(text: string): unknown {
    try {
      return JSON.parse(text);
    } catch {
      return undefined;
    }
  }

  async function attempt(sending: Sending): Promise<ApiEnvelope> {
    const { method, path, params, options } = sending;
    const sentToken = token;
    const withToken = isOwn(path) && options.headers?.Authorization === undefined;
    const trace = (more: Partial<ApiTrace>) => {
      const record: ApiTrace = { method, baseUrl, path, params, succeed: false, ...more };
      onAfter?.(
        options.confidential
          ? { ...record, params: {}, answer: undefined }
          : maskSecrets(record, false, tracedEntries),
      );
    };
    let status: number | undefined;
    try {
      const reply = await exchange(sending);
      status = reply.status;
      const envelope = readEnvelope(parse(reply.text));
      // Whoever asked has signed out since: neither the answer nor its "account" refusal is for the next one.
      if (withToken && sentToken && sentToken !== token) throw new Failure('', { stale: true });
      if (!envelope) {
        // Foreign hosts answer what they like; that they answered is all there is to know.
        if (!isOwn(path) && reply.status < 400) return { code: 200, message: '', data: reply.text };
        throw unreadable(reply.status);
      }
      if (envelope.code !== 200) throw refused(envelope);
      trace({ succeed: true, answer: envelope, status });
      return envelope;
    } catch (cause) {
      const failure = Failure.from(cause);
      trace({ failure: failure.message, status });
      const isPresent = withToken && sentToken === token;
      const isLimit = options.limited && failure.data;
      const isEnded = failure.code === 403 && !isLimit && isPresent && failure.message.includes('账号');
      // What tells it there is enough: whoever asked stays silent.
      if (isEnded && onLogout(failure.message)) Object.assign(failure, { message: '', stale: true });
      throw failure;
    }
  }

  async function run(method: string, path: string, own: object, options: ApiOptions, encode?: Encode) {
    await deviceKnown();
    const params = merged(path, own);
    const sending: Sending = {
      method,
      path,
      params,
      options,
      ...(encode && { body: encode(params), contentType: formType }),
    };
    const attempts = Math.min(Math.max(Number(params.retryTime) || 1, 1), maxAttempts);
    results.set(path, { pending: true, succeed: false });
    for (let left = attempts; ; left--) {
      try {
        const envelope = await attempt(sending);
        results.set(path, { pending: false, succeed: true });
        return envelope;
      } catch (cause) {
        const failure = cause as Failure;
        if (left > 1 && (failure.isNetWorkError || failure.isNetWorkTimeout)) continue;
        const state: ApiResultState = { pending: false, succeed: false };
        for (const flag of flagNames) if (failure[flag]) state[flag] = true;
        results.set(path, state);
        const isBroken = [networkBusyText, networkBrokenText].includes(failure.message);
        if (isBroken && !options.quiet) onToast(lineBrokenText);
        throw failure;
      }
    }
  }

  /** PUT, PATCH and DELETE are sent as given and answer what came. */
  async function plain(method: string, path: string, params: object, body?: object) {
    const { text } = await exchange({
      method,
      path,
      params: { ...params },
      options: {},
      ...(body && { body: encodeForm(body), contentType: formType }),
    });
    return parse(text) ?? text;
  }

  return {
    getApi<T = unknown>(
      path: string,
      params: object = {},
      options: ApiOptions = {},
    ): Promise<ApiEnvelope<T>> {
      return handled(run('GET', path, params, options) as Promise<ApiEnvelope<T>>);
    },
    postApi<T = unknown>(
      path: string,
      body: object = {},
      options: ApiOptions = {},
      raw = false,
    ): Promise<ApiEnvelope<T>> {
      return handled(
        run('POST', path, body, options, raw ? JSON.stringify : encodeForm) as Promise<ApiEnvelope<T>>,
      );
    },
    putApi: (path: string, body: object = {}) => handled(plain('PUT', path, {}, body)),
    patchApi: (path: string, body: object = {}) => handled(plain('PATCH', path, {}, body)),
    deleteAPi: (path: string, params: object = {}) => handled(plain('DELETE', path, params)),
    resultOf: (path: string): ApiResultState => results.get(path) ?? { pending: false, succeed: false },
    getToken: () => token,
    setToken(next = '') {
      token = next;
    },
    getBaseUrl: () => baseUrl,
    setBaseUrl(url: string) {
      baseUrl = url;
    },
    setParams(record: object, reset = false) {
      extra = reset ? {} : { ...extra, ...record };
    },
    getParams: () => extra,
    setToast(handler: (text: string) => void) {
      onToast = handler;
    },
    /** Runs when the server has ended the sign-in; answers yes when it tells the person. */
    setLogout(handler: (message: string) => unknown) {
      onLogout = handler;
    },
    setAfter(handler: (trace: ApiTrace) => void) {
      onAfter = handler;
    },
  };
}

export const apiClient = createNew();
export const {
  getApi,
  postApi,
  putApi,
  patchApi,
  deleteAPi,
  setToken,
  setBaseUrl,
  setParams,
  getParams,
  setToast,
  setLogout,
  setAfter,
} = apiClient;
