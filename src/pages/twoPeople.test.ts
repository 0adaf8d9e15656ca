import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { authUserService } from '@/stores/equipment/authUserService';
import { memberService } from '@/stores/members/memberService';
import { StadiumVipSettingStore } from '@/stores/members/stadiumVipSetting';
import { VipCardRule } from '@/stores/members/VipCardRule';
import { staffService } from '@/stores/staff/staffService';
import { signedIn, useSandbox } from '../../sandbox/testing';
import { PersonForm } from './equipment/entry/PersonForm';
import { MemberForm } from './members/member/MemberForm';
import { StaffForm } from './staff/StaffForm';

const sandbox = useSandbox();
assembleStores();
const confirm = jest.spyOn(rootStore.alert, 'confirm');

beforeEach(() => {
  signedIn(sandbox());
  rootStore.stadium.setInfo({ id: 101 });
  confirm.mockReset().mockResolvedValue(true);
});

/** What two people do to the same record, which both have opened before either saves. */
interface Case<Form, Row> {
  read: () => Promise<Row>;
  form: (row: Row) => Form;
  his: (form: Form) => unknown;
  mine: (form: Form) => unknown;
  save: (form: Form) => Promise<unknown>;
  /** What the servers have then. */
  both: object;
}

/** Answers how a case is played, so that each has types of its own. */
const played =
  <Form, Row>({ read, form, his, mine, save, both }: Case<Form, Row>) =>
  async () => {
    const [one, other] = [form(await read()), form(await read())];
    his(one);
    await save(one);
    mine(other);
    await save(other);
    expect(await read()).toMatchObject(both);
  };

const person = async () => (await authUserService.getPersons(101, 1)).data!.find(({ id }) => id === 4)!;
const account = async () => (await staffService.getUser({ id: 703, stadium_id: 101 })).data!;

const member = async () => (await memberService.getMember({ id: 14001 })).data!;

const { stadiumVipSetting: cards } = rootStore;
const kind = async () => {
  await cards.fetchCards();
  return cards.rechargeRules!.find(({ card_name }) => card_name.endsWith('体验卡'))!;
};

/** Each has the settings page open. */
async function cardSetting() {
  const store = new StadiumVipSettingStore();
  store.setStore(rootStore);
  await store.fetchInfo();
  return store;
}

test.each([
  [
    'the end of an authorisation, and its remark',
    played({
      read: person,
      form: (row) => new PersonForm(row),
      his: (form) => form.setAttr('effect_time_end')('2020-01-01'),
      mine: (form) => form.setAttr('remark')('周五晚'),
      save: (form) => form.save(),
      both: { effect_time_end: '2020-01-01 00:00:00', remark: '周五晚' },
    }),
  ],
  [
    'a right of a member of staff, and his remark',
    played({
      read: account,
      form: (row) => new StaffForm(row),
      his: (form) => form.toggle(11),
      mine: (form) => form.setAttr('description')('周五晚'),
      save: (form) => form.save(),
      both: { description: '周五晚', perms: expect.not.objectContaining({ perm_11: '1' }) },
    }),
  ],
  [
    "a member's name, and the remark",
    played({
      read: member,
      form: (row) => new MemberForm(row),
      his: (form) => form.setAttr('vip_name')('周老师'),
      mine: (form) => form.setAttr('description')('周五晚'),
      save: (form) => form.save(),
      both: { name: '周老师', description: '周五晚' },
    }),
  ],
  [
    'the price of a card on sale, and its name',
    played({
      read: kind,
      form: (row) => new VipCardRule(row),
      his: (form) => form.edit({ sale_price: '120' }),
      mine: (form) => form.edit({ card_name: '新体验卡' }),
      save: (form) => cards.postEditVipCard(form),
      both: { sale_price: 12000, card_name: '新体验卡', status: 'on' },
    }),
  ],
  [
    'the prices of one kind of card, where he has deleted another, and of a new one',
    played({
      read: cardSetting,
      form: (store) => store,
      his: (store) => {
        store.data.recharge_rules.splice(0, 1);
        store.editRule(0, { sale_price: '120' });
      },
      mine: (store) => {
        store.editRule(1, { valid_month: 3 });
        store.editRule(3, { sale_price: '2100' });
        store.addRechargeRule();
        store.editRule(6, { face_value: '20', sale_price: '19.9', valid_month: 0 });
      },
      save: (store) => store.submit(),
      both: {
        data: {
          recharge_rules: [
            { card_name: '体验卡', sale_price: '120', valid_month: 3, valid_sn: 1 },
            { card_name: '八折卡' },
            { card_name: '金卡', sale_price: '2100', valid_sn: 3 },
            { card_name: '白天月卡' },
            { card_name: '优惠卡' },
            { face_value: '20', sale_price: '19.90' },
          ],
        },
      },
    }),
  ],
])('%s: neither is lost, and nobody is asked', async (_, play) => {
  await play();
  expect(confirm).not.toHaveBeenCalledWith(expect.objectContaining({ cancelText: '保留现有' }));
});

test.each([
  ['mine', true, '周教练（女）'],
  ['what stands', false, '周老师'],
])(
  'where both have changed the same thing, the manager reads it and takes %s',
  async (_, isMine, username) => {
    const [one, other] = [new PersonForm(await person()), new PersonForm(await person())];
    one.setAttr('username')('周老师');
    await one.save();
    confirm.mockImplementation(async ({ contentText, cancelCallback } = {}) => {
      expect(contentText).toBe('现在是\n姓名：周老师');
      if (!isMine) cancelCallback?.();
      return isMine;
    });
    other.setAttr('username')('周教练（女）');
    other.setAttr('remark')('周五晚');
    await other.save();
    expect(await person()).toMatchObject({ username, remark: '周五晚' });
  },
);

test('what somebody has deleted is told, and stays deleted', async () => {
  const form = new PersonForm(await person());
  await authUserService.postDelete(4);
  form.setAttr('remark')('周五晚');
  await expect(form.save()).rejects.toMatchObject({ message: '该记录已被删除' });
  expect(sandbox().sent('stadium-auth-user/update')).toEqual([]);
});
