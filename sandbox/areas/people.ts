import { FINANCE_STATUS } from '../../src/stores/online/checklist';
import { playerIdOf } from '../data/rooms';
import { type Call, type Routes, refuse, requireFields } from '../types';
import { perWorld } from '../world';
import { markStep } from './online';
import { venueOf } from './venue';

interface Account {
  id: number;
  user: number;
  bank_id?: number;
  card_no: string;
  card_name: string;
  bank_name: string;
  phone: string;
}

const banks = [
  { id: 1, bank_name: '中国工商银行(借记卡)', type: 1 },
  { id: 2, bank_name: '中国建设银行(借记卡)', type: 1 },
  { id: 3, bank_name: '招商银行(借记卡)', type: 1 },
  { id: 4, bank_name: '招商银行(信用卡)', type: 2 },
];

const accounts = perWorld((): Account[] => [
  {
    id: 41,
    user: 1,
    bank_id: 1,
    card_no: '6222020200012345678',
    card_name: '王建国',
    bank_name: '中国工商银行',
    phone: '13800000001',
  },
]);

/** Emergency contacts that managers have saved, by user id. */
const contacts = perWorld((): Record<number, object> => ({}));

const saveContactField =
  (field: string, read: (text: string) => unknown = String) =>
  ({ world, user, params }: Call) => {
    if (user.isSub) refuse('馆长信息不存在');
    if (params[field] === undefined) refuse(`参数错误：缺少 ${field}`);
    contacts(world)[user.id] = { ...contacts(world)[user.id], [field]: read(params[field]) };
  };

/** Routes about the people who run the venues, and the bank accounts that their money goes to. */
export const people: Routes = {
  'GET stadium-manager/info': ({ world, user }) => {
    const venue = world.venues.find(({ staff }) => staff.some((one) => one.user === user.id));
    return {
      c_token: world.playerToken(user),
      manager: user.isSub
        ? null
        : {
            id: 500 + user.id,
            user_id: playerIdOf(user.id),
            stadium_user_id: user.id,
            mobile: user.mobile,
            stage: 5,
            sign_status: 1,
            stadium_name: venue?.name ?? '',
            stadium_phone: user.mobile,
            emergency_name: '',
            emergency_mobile: '',
            emergency_relation: 0,
            ...contacts(world)[user.id],
            qr_code: `kovan-manager-${user.id}`,
          },
      available_phone: '',
      latest_apply: null,
      latest_sign_record: null,
    };
  },
  'GET stadium/find-by-phone': ({ world, params }) => {
    requireFields(params, 'phone');
    const venue = world.venues.find(({ id }) => params.phone.includes(`010-64780${id}`));
    return venue ? { id: venue.id, name: venue.name, phone: `010-64780${venue.id}` } : null;
  },
  'POST stadium-manager/update-emergency': ({ world, user, params }) => {
    requireFields(params, 'name', 'mobile', 'relation_type');
    const { name: emergency_name, mobile: emergency_mobile, relation_type } = params;
    contacts(world)[user.id] = {
      emergency_name,
      emergency_mobile,
      emergency_relation: Number(relation_type),
    };
  },
  'POST stadium-manager/update-emergency-name': saveContactField('emergency_name'),
  'POST stadium-manager/update-emergency-mobile': saveContactField('emergency_mobile'),
  'POST stadium-manager/update-emergency-relation': saveContactField('emergency_relation', (code) =>
    /^[1-5]$/.test(code) ? Number(code) : refuse('参数错误：emergency_relation'),
  ),

  'GET stadium-manager/finance-record': (call) => ({
    stadium_manager_bank: accounts(call.world).find((one) => one.user === call.user.id),
    stadium_detail: venueOf(call).detail,
  }),
  'POST stadium-manager/save-finance-info': (call) => {
    requireFields(call.params, 'stadium_id', 'card_no', 'card_name', 'bank_name', 'phone');
    const { world, user } = call;
    const { stadium_id: _, card_no, card_name, bank_name, phone, ...business } = call.params;
    Object.assign(venueOf(call).detail, business);
    markStep(call, venueOf(call), FINANCE_STATUS, 1);
    const account = { user: user.id, card_no, card_name, bank_name, phone };
    const existing = accounts(world).find((one) => one.user === user.id);
    if (existing) Object.assign(existing, account);
    else accounts(world).unshift({ id: world.nextId(), ...account });
  },

  'GET bank/list': () => banks,
  'GET stadium-manager-bank/list': ({ world, user }) => accounts(world).filter((one) => one.user === user.id),
  'POST stadium-manager-bank/add': ({ world, user, params }) => {
    requireFields(params, 'bank_id', 'card_no', 'confirm_card_no', 'card_name');
    const bank = banks.find(({ id }) => id === Number(params.bank_id)) ?? refuse('请选择开户银行');
    const account = {
      id: world.nextId(),
      user: user.id,
      bank_id: bank.id,
      card_no: params.card_no,
      card_name: params.card_name,
      bank_name: bank.bank_name.replace('(借记卡)', ''),
      phone: user.mobile,
    };
    accounts(world).unshift(account);
    return account;
  },
};
