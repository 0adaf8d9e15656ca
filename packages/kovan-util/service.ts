import { type ApiOptions, getApi, postApi } from './api';
import type { ApiEnvelope } from './apiResult';

type Send = (path: string, params: object, options?: ApiOptions, raw?: boolean) => Promise<ApiEnvelope>;

/** A request by its arguments (`fields` makes the parameters of them) or by a record over defaults. */
export interface RequestMaker {
  <A extends unknown[]>(
    path: string,
    fields: (...args: A) => object,
    options?: ApiOptions,
    raw?: boolean,
  ): (...args: A) => Promise<ApiEnvelope>;
  <D extends object>(
    path: string,
    defaults?: D,
    options?: ApiOptions,
    raw?: boolean,
  ): (params?: Partial<Record<keyof D, unknown>> & Record<string, unknown>) => Promise<ApiEnvelope>;
}

/** The parameters given, over the defaults; what is missing or null leaves the default standing. */
export function withDefaults<D extends object>(defaults: D, params: object = {}): D & Record<string, any> {
  const given = Object.entries(params).filter(([, value]) => value !== undefined && value !== null);
  return { ...defaults, ...Object.fromEntries(given) };
}

const maker =
  (send: Send): RequestMaker =>
  (path: string, fields: any = {}, options?: ApiOptions, raw?: boolean) =>
  (...args: any[]) =>
    send(path, typeof fields === 'function' ? fields(...args) : withDefaults(fields, args[0]), options, raw);

/**
 * A service is a table of requests:
 *
 *     export const groundService = {
 *       getGrounds: get('stadium-ground/list', (venueId = 0) => ({ stadium_id: venueId, retryTime: 3 })),
 *       postGround: post('stadium-ground/save', { stadium_id: 0, name: '' }),
 *     };
 */
export const get = maker(getApi);
export const post = maker(postApi);

/** For sign-in calls: the request carries no bearer token. */
export const withoutToken: ApiOptions = { headers: { Authorization: '' } };

/** For requests that are sent `raw`: their fields travel as JSON. */
export const jsonBody: ApiOptions = { headers: { 'Content-Type': 'application/json' } };
