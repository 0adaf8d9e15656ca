import { type ApiOptions, getApi, postApi } from './api';
import type { ApiEnvelope } from './apiResult';

type Send = (path: string, params: object, options?: ApiOptions, raw?: boolean) => Promise<ApiEnvelope>;

/** A function that sends a request to the server. Create one with `get` or `post`. */
export interface ServiceRequest<Args extends unknown[], Data = unknown> {
  (...args: Args): Promise<ApiEnvelope<Data>>;
  /** Sets the type of the response's `data`, which is `unknown` otherwise. Not checked at runtime. */
  returns<Reply>(): ServiceRequest<Args, Reply>;
}

/**
 * The parameters that a call may pass to a request with defaults: overrides for those defaults, and
 * `retryTime`.
 *
 * Despite its name, `retryTime` isn't a duration. It is the total number of attempts if the connection fails,
 * at most 3, and is also sent to the servers.
 */
type Overrides<Defaults> = { [Name in keyof Defaults]?: Defaults[Name] | null } & { retryTime?: number };

type ArgsOf<Template> = Template extends (...args: infer Args) => object
  ? Args
  : [params?: Overrides<Template>];

/**
 * Creates a request. `template` is a function that turns the call's arguments into parameters, or a record of
 * defaults that a call may override.
 *
 * `template` is typed only as `object`, so that an argument such as `venueId = 0` gets its type from the
 * default value.
 */
export type RequestMaker = <Template extends object = object>(
  path: string,
  template?: Template,
  options?: ApiOptions,
  raw?: boolean,
) => ServiceRequest<ArgsOf<Template>>;

/**
 * Declares the parameter type of a request that has no defaults: `post('bill/create', typedParams<NewBill>)`.
 */
export const typedParams = <Params extends object>(params: Params) => params;

/** Returns `defaults` overridden by `params`. Values that are `undefined` or null are ignored. */
export function withDefaults<D extends object>(defaults: D, params: object = {}): D {
  const given = Object.entries(params).filter(([, value]) => value !== undefined && value !== null);
  return { ...defaults, ...Object.fromEntries(given) };
}

const createRequestMaker =
  (send: Send): RequestMaker =>
  (path: string, template: any = {}, options?: ApiOptions, raw?: boolean) => {
    const request: ServiceRequest<unknown[], any> = (...args) =>
      send(
        path,
        typeof template === 'function' ? template(...args) : withDefaults(template, args[0] as object),
        options,
        raw,
      );
    request.returns = () => request;
    return request;
  };

/** Returns `get` and `post` for services that use an HTTP client other than the app's. */
export function requestMakersFor(client: { getApi: Send; postApi: Send }) {
  return { get: createRequestMaker(client.getApi), post: createRequestMaker(client.postApi) };
}

/**
 * Use these to define a service's requests:
 *
 *     export const groundService = {
 *       getGrounds: get('stadium-ground/list', (venueId = 0) => ({
 *         stadium_id: venueId,
 *         retryTime: 3,
 *       })).returns<Ground[]>(),
 *       postGround: post('stadium-ground/save', { stadium_id: 0, name: '' }),
 *     };
 */
export const { get, post } = requestMakersFor({ getApi, postApi });

/** For sign-in calls: the request carries no bearer token. */
export const withoutToken: ApiOptions = { headers: { Authorization: '' } };

/** Content type for requests with `raw` set, whose body is JSON. */
export const jsonBody: ApiOptions = { headers: { 'Content-Type': 'application/json' } };
