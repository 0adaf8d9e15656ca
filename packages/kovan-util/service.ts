import { type ApiOptions, getApi, postApi } from './api';
import type { ApiEnvelope } from './apiResult';

type Send = (path: string, params: object, options?: ApiOptions, raw?: boolean) => Promise<ApiEnvelope>;

/** A line of a request table. */
export interface Request<Args extends unknown[], Data = unknown> {
  (...args: Args): Promise<ApiEnvelope<Data>>;
  /** Says what the `data` of its reply is. Until then nothing can be read from it. */
  gives<Given>(): Request<Args, Given>;
}

/** The names that have a default, and `retryTime`; any other is refused. */
type Given<Defaults> = { [Name in keyof Defaults]?: Defaults[Name] | null } & { retryTime?: number };

type ArgsOf<Own> = Own extends (...args: infer Args) => object ? Args : [params?: Given<Own>];

/**
 * A request by its arguments (a function makes the parameters of them) or by a record over defaults.
 * `own` is asked for as any object: an argument with a default then has the type of its default.
 */
export type RequestMaker = <Own extends object = object>(
  path: string,
  own?: Own,
  options?: ApiOptions,
  raw?: boolean,
) => Request<ArgsOf<Own>>;

/** For a request whose parameters have no defaults: `post('bill/create', fields<NewBill>)`. */
export const fields = <Params extends object>(params: Params) => params;

/** The parameters given, over the defaults; what is missing or null leaves the default standing. */
export function withDefaults<D extends object>(defaults: D, params: object = {}): D {
  const given = Object.entries(params).filter(([, value]) => value !== undefined && value !== null);
  return { ...defaults, ...Object.fromEntries(given) };
}

const maker =
  (send: Send): RequestMaker =>
  (path: string, own: any = {}, options?: ApiOptions, raw?: boolean) => {
    const request: Request<unknown[], any> = (...args) =>
      send(
        path,
        typeof own === 'function' ? own(...args) : withDefaults(own, args[0] as object),
        options,
        raw,
      );
    request.gives = () => request;
    return request;
  };

/** The makers of requests that go through another client than the app's. */
export function requestsOf(client: { getApi: Send; postApi: Send }) {
  return { get: maker(client.getApi), post: maker(client.postApi) };
}

/**
 * A service is a table of requests:
 *
 *     export const groundService = {
 *       getGrounds: get('stadium-ground/list', (venueId = 0) => ({ stadium_id: venueId, retryTime: 3 })).gives<Ground[]>(),
 *       postGround: post('stadium-ground/save', { stadium_id: 0, name: '' }),
 *     };
 */
export const { get, post } = requestsOf({ getApi, postApi });

/** For sign-in calls: the request carries no bearer token. */
export const withoutToken: ApiOptions = { headers: { Authorization: '' } };

/** For requests that are sent `raw`: their fields travel as JSON. */
export const jsonBody: ApiOptions = { headers: { 'Content-Type': 'application/json' } };
