import type { ApiOptions } from 'kovan-util/api';
import { fields, get, post } from 'kovan-util/service';
import type { Application } from './application';

/** An application as it travels: money in fen, lists as texts. What it lacks may be missing or null. */
export type StoredApplication = { [name in keyof Application]?: unknown };

/** It has the numbers of identity cards and bank accounts. */
const options: ApiOptions = { confidential: true };

export const formService = {
  /** That of the signed-in person. */
  getStadiumEnterApplyInfo: get('stadium-enter-apply/current', {}, options).gives<StoredApplication | null>(),
  postStadiumEnterApplyAdd: post('stadium-enter-apply/add', fields<StoredApplication>, options),
  postStadiumEnterApplyUpdate: post('stadium-enter-apply/update', fields<StoredApplication>, options),
  postSignWays: post(
    'stadium-enter-apply/update-cooperate-sign-ways',
    fields<{ id: number; cooperate_sign_ways: number }>,
  ),
};
