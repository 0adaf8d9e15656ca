import { backgroundTimer } from 'kovan-platform/backgroundTimer';
import { device } from 'kovan-platform/device';
import {
  type ApiEnvelope,
  type ApiResultState,
  networkBrokenText,
  networkBusyText,
  noConnectionText,
  readEnvelope,
  refusedFailure,
  unreachableFailure,
  unreadableFailure,
} from './apiResult';
import { encodeForm, withQuery } from './encode';
import { Failure, flagNames, markHandled } from './failure';
import { maskSecrets } from './mask';
import { getDeviceInfo, loadDeviceInfo } from './requestParams';
import { settings } from './settings';
import { isOnHostOf } from './urls';

export interface ApiOptions {
  headers?: Record<string, string>;
  /** In milliseconds; 30 seconds by default. */
  timeout?: number;
  /**
   * Whether a 403 response that contains data means that a limit was exceeded. Such a response never signs
   * the user out, whatever its message says.
   */
  limited?: boolean;
  /** Keeps parameters and response out of the debug trace, because they are personal data. */
  confidential?: boolean;
  /** Shows no toast if the connection is broken. For requests that the user didn't start. */
  quiet?: boolean;
}

/** A request in the debug trace, without secrets. */
export interface ApiTrace {
  method: string;
  succeed: boolean;
  baseUrl: string;
  path: string;
  params: object;
  response?: ApiEnvelope;
  failure?: string;
  status?: number;
}

type Transport = (url: string, init: RequestInit) => Promise<Response>;

let transport: Transport = (url, init) => fetch(url, init);

/**
 * Replaces `fetch`, so that tests can send requests to the sandbox, a stand-in for the servers. Without an
 * argument, restores `fetch`.
 */
export const setTransport = (next?: Transport) => {
  transport = next ?? ((url, init) => fetch(url, init));
};

let isCovered = () => false;

/**
 * Sets the function that returns whether the camera view covers the app. Requests that are sent meanwhile time
 * out even on Android, which stops ordinary timers then.
 */
export const setCoverCheck = (check: () => boolean) => {
  isCovered = check;
};

/** Sends a request to a server that doesn't use `ApiEnvelope`, such as an upload to the object storage. */
export const sendPlain: Transport = (url, init) => transport(url, init);

const isFullUrl = (path: string) => /^https?:\/\//i.test(path);
const maxAttempts = 3;
/**
 * Maximum number of entries of a list in the debug trace. Longer lists are cut, because the trace keeps
 * hundreds of responses.
 */
const tracedEntries = 30;
/**
 * Keeps responses out of a phone's disk cache, because `fetch` ignores its option `cache` there. The app
 * doesn't send this header in a browser, where the servers would have to allow it.
 */
const noCacheHeaders = { 'Cache-Control': 'no-store, no-cache' };
const formType = 'application/x-www-form-urlencoded';

/**
 * Whether an error means a broken connection. The message differs between browsers, but all of them throw a
 * `TypeError`; phones throw a plain `Error`.
 */
const isConnectionError = (name: string, message: string) =>
  name === 'TypeError' || name === 'AbortError' || message.startsWith('fetch failed');

interface ApiRequest {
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

  /**
   * Whether a path or URL leads to one of the platform's servers. Only those get the token and the device
   * data.
   */
  function isOwnHost(path: string) {
    if (!isFullUrl(path)) return true;
    const ownHosts = [
      baseUrl,
      ...Object.values(settings.environments).flatMap(({ api, chat }) => [api, chat]),
    ];
    return isOnHostOf(path, ownHosts);
  }

  const withCommonParams = (path: string, params: object): Record<string, any> =>
    isOwnHost(path) ? { ...getDeviceInfo(), ...extra, ...params } : { ...params };

  async function sendRequest({ method, path, options, params, body, contentType }: ApiRequest) {
    const url = isFullUrl(path) ? path : baseUrl + path;
    const abort = new AbortController();
    let timer: ReturnType<typeof setTimeout> | undefined;
    let stopBackgroundTimer = () => {};
    const timeout = new Promise<never>((_, reject) => {
      const duration = options.timeout ?? 30_000;
      const end = () => {
        abort.abort();
        reject(unreachableFailure(true));
      };
      timer = setTimeout(end, duration);
      // Android stops that timer while the camera view covers the app. A command to the door that gets no
      // response would then block all further ones. Other requests get no background timer: all their attempts
      // could fail while the user is in another app, and the message about it would disappear unseen.
      if (isCovered()) stopBackgroundTimer = backgroundTimer.after(duration, end);
    });
    const headers: Record<string, string> = {
      Accept: 'application/json',
      ...(isOwnHost(path) && { Authorization: token && `Bearer ${token}` }),
      ...(contentType && { 'Content-Type': contentType }),
      ...(device.os !== 'web' && noCacheHeaders),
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
      if (isConnectionError(name, message)) throw unreachableFailure();
      throw message ? new Failure(message, { code: 504, isNetWorkError: true }) : unreadableFailure(504);
    } finally {
      clearTimeout(timer);
      stopBackgroundTimer();
    }
  }

  function parse(text: string): unknown {
    try {
      return JSON.parse(text);
    } catch {
      return undefined;
    }
  }

  async function attempt(request: ApiRequest): Promise<ApiEnvelope> {
    const { method, path, params, options } = request;
    const sentToken = token;
    const withToken = isOwnHost(path) && options.headers?.Authorization === undefined;
    const trace = (more: Partial<ApiTrace>) => {
      const record: ApiTrace = { method, baseUrl, path, params, succeed: false, ...more };
      onAfter?.(
        options.confidential
          ? { ...record, params: {}, response: undefined }
          : maskSecrets(record, false, tracedEntries),
      );
    };
    let status: number | undefined;
    try {
      const reply = await sendRequest(request);
      status = reply.status;
      const envelope = readEnvelope(parse(reply.text));
      // Drop the response if the user has signed out since. Otherwise, the next user would get it, or be
      // signed out because the servers refused the previous account.
      if (withToken && sentToken && sentToken !== token) throw new Failure('', { stale: true });
      if (!envelope) {
        // Other hosts respond in any format, so accept every status below 400 as a success.
        if (!isOwnHost(path) && reply.status < 400) return { code: 200, message: '', data: reply.text };
        throw unreadableFailure(reply.status);
      }
      if (envelope.code !== 200) throw refusedFailure(envelope, reply.status);
      trace({ succeed: true, response: envelope, status });
      return envelope;
    } catch (cause) {
      const failure = Failure.from(cause);
      trace({ failure: failure.message, status });
      const isSameSession = withToken && sentToken === token;
      const isLimitExceeded = options.limited && failure.data;
      const isSignedOut =
        failure.code === 403 && !isLimitExceeded && isSameSession && failure.message.includes('账号');
      // If `onLogout` informs the user, remove the failure's own message, so that it isn't shown as well.
      if (isSignedOut && onLogout(failure.message)) Object.assign(failure, { message: '', stale: true });
      throw failure;
    }
  }

  async function run(method: string, path: string, ownParams: object, options: ApiOptions, encode?: Encode) {
    await loadDeviceInfo();
    const params = withCommonParams(path, ownParams);
    const prepared: ApiRequest = {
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
        const envelope = await attempt(prepared);
        results.set(path, { pending: false, succeed: true });
        return envelope;
      } catch (cause) {
        const failure = cause as Failure;
        if (left > 1 && (failure.isNetWorkError || failure.isNetWorkTimeout)) continue;
        const state: ApiResultState = { pending: false, succeed: false };
        for (const flag of flagNames) if (failure[flag]) state[flag] = true;
        results.set(path, state);
        const isBroken = [networkBusyText, networkBrokenText].includes(failure.message);
        if (isBroken && !options.quiet) onToast(noConnectionText);
        throw failure;
      }
    }
  }

  /**
   * Sends a PUT, PATCH or DELETE request without the common parameters. Returns the response as received,
   * with or without an envelope.
   */
  async function plain(method: string, path: string, params: object, body?: object) {
    const { text } = await sendRequest({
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
      return markHandled(run('GET', path, params, options) as Promise<ApiEnvelope<T>>);
    },
    postApi<T = unknown>(
      path: string,
      body: object = {},
      options: ApiOptions = {},
      raw = false,
    ): Promise<ApiEnvelope<T>> {
      return markHandled(
        run('POST', path, body, options, raw ? JSON.stringify : encodeForm) as Promise<ApiEnvelope<T>>,
      );
    },
    putApi: (path: string, body: object = {}) => markHandled(plain('PUT', path, {}, body)),
    patchApi: (path: string, body: object = {}) => markHandled(plain('PATCH', path, {}, body)),
    deleteAPi: (path: string, params: object = {}) => markHandled(plain('DELETE', path, params)),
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
    /**
     * Sets the handler that is called when the server has signed the user out. The handler returns true if it
     * informs the user itself.
     */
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
