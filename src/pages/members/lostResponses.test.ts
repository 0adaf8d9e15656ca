import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { storage } from 'kovan-util/storage';
import { runInAction } from 'mobx';
import { assembleStores } from '@/app/stores';
import { VipCardRule } from '@/stores/members/VipCardRule';
import { memberCards, membersOf } from '../../../sandbox/data/members';
import { currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';
import { MemberForm } from './member/MemberForm';
import { BalanceForm, SpendingForm } from './member/moneyForms';

const sandbox = useSandbox();
assembleStores();
const {
  alert,
  bank,
  nav,
  stadium,
  stadiumManagerBank,
  stadiumVipSetting: setting,
  updateMobile,
  users,
} = rootStore;

const zhou = { id: 14001, user_id: 8001 };
const card = () => memberCards(sandbox().world).find(({ id }) => id === 6001)!;
const formData = { cost: '20', cost_desc: '球拍', remarks: '一支' };

async function addMember() {
  const form = new MemberForm();
  form.data = { vip_name: '前台', mobile: '075523456789', description: '' };
  await form.save();
}

const staff = { username: '小赵', sex: 1, birthday: '1990-01-01', hired_date: '2025-01-01', description: '' };
const newStaff = { ...staff, mobile: '137 0000 0001', position: '店员' };
const addStaff = () => users.save({ id: 0, data: newStaff, selectedPermissionMap: {} });

function addKind() {
  const kind = { card_name: '周年卡', card_type: 1, face_value: 50000, sale_price: 45000, valid_month: 12 };
  return setting.postAddVipCard(new VipCardRule(kind));
}

async function changeNumber() {
  Object.assign(updateMobile.data, { old_mobile: '138 0000 0001', old_mobile_sms_code: '123456' });
  await updateMobile.verifyBindOldMobile();
  Object.assign(updateMobile.data, { new_mobile: '138 0000 0019', new_mobile_sms_code: '123456' });
  await updateMobile.updateMobile();
}

const bankCard = { bank_id: 1, card_no: '6222020200019999', card_name: '王' };
const isNewCard = ({ card_no }: { card_no?: string }) => card_no === bankCard.card_no;

function addBankCard() {
  Object.assign(bank.data, bankCard, { confirm_card_no: bankCard.card_no });
  return bank.submit();
}

function spend() {
  const form = new SpendingForm(zhou, [{ ...card() }]);
  form.data = formData;
  return form.submit(form.card);
}

function raiseBalance() {
  const form = new BalanceForm(zhou, { ...card() });
  form.data = { ...formData, cost: '900' };
  return form.submit();
}

const countKinds = async (name: string) => {
  await setting.fetchCards();
  return setting.rechargeRules?.filter(({ card_name }) => card_name === name).length;
};

beforeEach(() => {
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 101 });
});

it.each([
  ['adding a kind of card', 'stadium-vip-setting/add', addKind, () => countKinds('周年卡'), 1],
  [
    'adding a member',
    'stadium-vip/add-info',
    addMember,
    () => membersOf(sandbox().world).filter(({ name }) => name === '前台').length,
    1,
  ],
  [
    'adding a staff account',
    'users/add',
    addStaff,
    () => sandbox().world.users.filter(({ username }) => username === '小赵').length,
    1,
  ],
  [
    'changing the mobile number',
    'mobile-change-record/handle',
    changeNumber,
    () => sandbox().world.users[0].mobile,
    '13800000019',
  ],
  [
    'adding a bank card',
    'stadium-manager-bank/add',
    addBankCard,
    async () => (await stadiumManagerBank.fetchManagerBankList()).filter(isNewCard).length,
    1,
  ],
  ['charging a card', 'stadium-balance/cost', spend, () => card().balance, 86000],
  ['raising the balance of a card', 'stadium-balance/Recharge', raiseBalance, () => card().balance, 90000],
])(
  '%s succeeds with a single request, even if the response is lost',
  async (_, path, send, outcome, expected) => {
    sandbox().loseReply(path);
    await send();
    await settled();
    expect(await outcome()).toBe(expected);
    expect([sandbox().sent(path).length, alert.config.state]).toEqual([1, false]);
  },
);

it('asks before repeating a charge if its result could not be checked, even after a restart', async () => {
  const [path, cards] = ['stadium-balance/cost', 'stadium-balance/vip-card'];
  sandbox().loseReply(path);
  const release = sandbox().holdReplies(path);
  const first = spend().catch(() => {});
  await settled();
  sandbox().reply(cards, new TypeError('offline'));
  release();
  await first;
  expect(currentToast()).toBe('未收到结果，可能已提交');

  // Simulates a restart of the app.
  storage.forget();
  Object.assign(nav, { topRoute: { key: 'anew' } });
  sandbox().reply(cards);
  const second = spend().catch(() => {});
  await settled();
  expect(alert.config.title).toBe('上一次扣款可能已受理');
  alert.tapCancel();
  await second;
  expect([sandbox().sent(path).length, card().balance]).toEqual([1, 86000]);
});

it('after a charge that finished while another screen was on top, asks before charging the same amount again', async () => {
  const showScreen = (key: string) => runInAction(() => Object.assign(nav, { topRoute: { key } }));
  const form = new SpendingForm(zhou, [{ ...card() }]);
  form.data = formData;
  showScreen('form');
  const release = sandbox().holdReplies('stadium-balance/cost');
  const first = ignoreFailure(form.submit(form.card));
  await settled();
  showScreen('message');
  release();
  await first;
  expect(currentToast()).toBe('扣款成功');

  showScreen('form');
  const second = form.submit(form.card);
  await settled();
  expect([alert.config.title, card().balance]).toEqual(['上一次扣款已成功', 86000]);
  alert.tapConfirm();
  await second;
  expect(card().balance).toBe(84000);
});

it('the next try notices that the mobile number was already changed, instead of reporting it as taken', async () => {
  sandbox().loseReply('mobile-change-record/handle');
  sandbox().reply('stadium-user/info', new TypeError('offline'));
  await expect(changeNumber()).rejects.toThrow('未收到结果，可能已提交');
  sandbox().reply('stadium-user/info');
  await updateMobile.updateMobile();
  expect(sandbox().sent('mobile-change-record/handle')).toHaveLength(1);
});
