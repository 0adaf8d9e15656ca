/*
 * Records and looks up users' consent to agreements. Two pairs of routes share one list of
 * consents: the `agreement-record` routes use the agreement's code as the key, the `agreement`
 * routes a key built by `agreementKey`.
 */
import { stamp } from '../replies';
import { type Call, type Routes, refuse, requireFields } from '../types';
import { perWorld } from '../world';

/**
 * A user's consent to an agreement. `agreement` is the agreement's code, or its id together with the ids of a
 * venue and a record.
 */
interface Consent {
  id: number;
  user: number;
  agreement: string;
  agree_time: string;
  created_time: string;
}

const consents = perWorld((): Consent[] => []);

/**
 * Agreement 7 for venue 101 without a record gives `7-101-0`. `agreement/detail` sends `id` and
 * `agreement/agree` sends `agreement_id`, so both must lead to the same key. Otherwise a consent
 * wouldn't be found again.
 */
const agreementKey = ({ id, agreement_id, stadium_id = 0, record_id = 0 }: Call['params']) =>
  [id ?? agreement_id, stadium_id, record_id].join('-');

const find = ({ world, user }: Call, agreement: string) =>
  consents(world).find((one) => one.user === user.id && one.agreement === agreement) ?? null;

function agree(call: Call, agreement: string) {
  const time = stamp();
  const existing = find(call, agreement);
  // Agreeing again only renews `agree_time`. This keeps one entry per user and agreement, with its
  // first `created_time`.
  if (existing) return Object.assign(existing, { agree_time: time });
  const id = call.world.nextId();
  const consent = { id, user: call.user.id, agreement, agree_time: time, created_time: time };
  consents(call.world).push(consent);
  return consent;
}

export const agreements: Routes = {
  'GET agreement-record/info': (call) => {
    requireFields(call.params, 'agreement_code');
    return find(call, call.params.agreement_code);
  },
  'POST agreement-record/create': (call) => {
    requireFields(call.params, 'agreement_code');
    return agree(call, call.params.agreement_code);
  },
  'GET agreement/detail': (call) => {
    requireFields(call.params, 'id');
    return find(call, agreementKey(call.params));
  },
  'POST agreement/agree': (call) => {
    requireFields(call.params, 'agreement_id', 'is_agree');
    if (Number(call.params.is_agree) !== 1) refuse('请先阅读并同意协议');
    return agree(call, agreementKey(call.params));
  },
};
