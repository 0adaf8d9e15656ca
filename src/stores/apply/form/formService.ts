import type { ApiOptions } from 'kovan-util/api';
import { get, post, typedParams } from 'kovan-util/service';
import type { Application } from './application';

/**
 * An application as it is sent and received: amounts in fen, lists as text. Empty fields may be missing or
 * `null`.
 */
export type StoredApplication = { [name in keyof Application]?: unknown };

/** Applications are confidential: they contain the numbers of identity cards and bank accounts. */
const options: ApiOptions = { confidential: true };

export const formService = {
  /** Loads the signed-in user's application to join the platform. */
  getStadiumEnterApplyInfo: get(
    'stadium-enter-apply/current',
    {},
    options,
  ).returns<StoredApplication | null>(),
  postStadiumEnterApplyAdd: post('stadium-enter-apply/add', typedParams<StoredApplication>, options),
  postStadiumEnterApplyUpdate: post('stadium-enter-apply/update', typedParams<StoredApplication>, options),
  postSignWays: post(
    'stadium-enter-apply/update-cooperate-sign-ways',
    typedParams<{ id: number; cooperate_sign_ways: number }>,
  ),
};
