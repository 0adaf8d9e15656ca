import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { settlementService } from '@/stores/orders/settlementService';
import { residence } from '@/stores/venue/agreementCodes';
import { memberCards } from '../../sandbox/data/members';
import { signedIn, useSandbox } from '../../sandbox/testing';
import { openAgreement, stateOf } from './agreements/rows';
import { statesOf } from './finance/records/states';
import { CardRights } from './members/cards/CardRights';
import { readCards } from './members/cards/readCard';

const sandbox = useSandbox();
assembleStores();
const { alert, nav, stadium, stadiumCMember, stadiumCUser } = rootStore;

beforeEach(() => {
  signedIn(sandbox(), 1);
  stadium.setInfo({ id: 101, apply_status: 2 });
});
afterEach(() => jest.restoreAllMocks());

it('an agreement without a signing record waits to be signed: its state is read as a number', async () => {
  const navigate = jest.spyOn(nav, 'navigate').mockImplementation();
  const row = { id: 5, agreement_code: residence, title: '场馆入驻协议', is_new: 1, audit_status: null };
  sandbox().reply('agreement/list', { code: 200, data: [row] });
  const [read] = await stadium.getAllAgreement();
  openAgreement(read!, () => {});
  expect([stateOf(read!), navigate.mock.calls[0]![0]]).toEqual(['待签约', 'VideoAgreePage']);
});

it("a member's last booking that was cancelled is no longer told", async () => {
  const before = await stadiumCMember.readMember(14001);
  expect(before.latest_bill_time).toBeTruthy();
  const extra = { play_count: 0, bill_count: 0, latest_bill_time: null, monthly_cost: null, all_cost: null };
  sandbox().reply('user/extra-info', { code: 200, data: extra });
  const after = await stadiumCMember.readMember(14001, before);
  expect([after.bill_count, after.latest_bill_time || '']).toEqual([0, '']);
});

it('the name that a venue gave is gone here too when its removal has lost its answer', async () => {
  const { user_id } = await stadiumCMember.readMember(14001);
  const player = await stadiumCUser.fetchUserInfo(user_id);
  sandbox().reply('user/remark-name', new TypeError('offline'));
  sandbox().reply('user/info', { code: 200, data: { ...player, remark_name: null } });
  stadiumCUser.setInfo({ ...player, remark_name: '老周' });
  await stadiumCUser.updateRemarkName({ ...player, remark_name: '老周' }, '').catch(() => {});
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(stadiumCUser.info.remark_name || '').toBe('');
});

it('a missing price of a card is no price: nothing is added to those that go back', async () => {
  const held = memberCards(sandbox().world).find(({ id }) => id === 6008)!;
  const prices = held.recharge_rule_info.discount_desc as unknown[];
  const count = prices.length;
  prices.push(null);
  jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  const member = { id: 1, user_id: held.user_id };
  const card = (await readCards(member)).find(({ id }) => id === 6008)!;
  const rights = new CardRights(card, member);
  rights.data.remark = '老客户';
  await rights.save();
  const [sent] = sandbox().sent('stadium-balance/edit-vip-card');
  expect(JSON.parse(sent!.params.discount_desc)).toHaveLength(count);
});

it('a transfer without a type went to a bank: its audit is told in the list too', async () => {
  const row = { id: 1, settle_type: null, audit_status: 1, invoice_status: 0, created_time: '', earning: 1 };
  sandbox().reply('settlement-record/list', { code: 200, data: { total: 1, data: [row] } });
  const { data } = await settlementService.getSettlementList({ stadium_id: 101 });
  expect(statesOf(data!.data![0]!).map(({ text }) => text)).toEqual(['未上传发票', '受理中']);
});
