import { stamp } from '../replies';
import { type Call, need, type Routes, refuse } from '../types';
import { part } from '../world';

/** Who has read which agreement; the code names it, or its id together with a venue and a record. */
interface Receipt {
  id: number;
  user: number;
  agreement: string;
  agree_time: string;
  created_time: string;
}

const kept = part((): Receipt[] => []);

const byId = ({ id, agreement_id, stadium_id = 0, record_id = 0 }: Call['params']) =>
  [id ?? agreement_id, stadium_id, record_id].join('-');

const find = ({ world, user }: Call, agreement: string) =>
  kept(world).find((one) => one.user === user.id && one.agreement === agreement) ?? null;

function agree(call: Call, agreement: string) {
  const time = stamp();
  const known = find(call, agreement);
  if (known) return Object.assign(known, { agree_time: time });
  const id = call.world.nextId();
  const receipt = { id, user: call.user.id, agreement, agree_time: time, created_time: time };
  kept(call.world).push(receipt);
  return receipt;
}

export const agreements: Routes = {
  'GET agreement-record/info': (call) => {
    need(call.params, 'agreement_code');
    return find(call, call.params.agreement_code);
  },
  'POST agreement-record/create': (call) => {
    need(call.params, 'agreement_code');
    return agree(call, call.params.agreement_code);
  },
  'GET agreement/detail': (call) => {
    need(call.params, 'id');
    return find(call, byId(call.params));
  },
  'POST agreement/agree': (call) => {
    need(call.params, 'agreement_id', 'is_agree');
    if (Number(call.params.is_agree) !== 1) refuse('请先阅读并同意协议');
    return agree(call, byId(call.params));
  },
};
