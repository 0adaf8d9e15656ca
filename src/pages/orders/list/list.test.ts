import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { signInAs, useSandbox } from '../../../../sandbox/testing';
import { acceptOrReject, waitsForAcceptance } from './acceptance';
import { buildBillListParams } from './billListParams';
import { renderName } from './billRow';
import { type CustomListQuery, customListOf } from './selection';

const sandbox = useSandbox();
assembleStores();
const { billSearch, stadium } = rootStore;

beforeEach(() => {
  signInAs(sandbox());
  stadium.setList([]);
  stadium.setInfo({ id: 101 });
  billSearch.resetSearchCondition();
});

test.each([
  [{ username: '周杰', vip_name: '周先生' }, '周杰(周先生)'],
  [{ username: '周杰', vip_name: '周杰' }, '周杰'],
  [{ username: '', vip_name: '周先生', user_mobile: '13910010001' }, '周先生'],
  [{ username: '', user_mobile: '13910015678' }, '用户5678'],
  [{}, '用户'],
])('chooses the name to show for %j', (row, name) => expect(renderName(row)).toBe(name));

test.each([
  [1, {}, true],
  [0, {}, false],
  [1, { status: 1 }, false],
  [1, { from_source: 0 }, false],
  [1, { type: 3 }, false],
  [1, { deal_by: 2 }, false],
  [1, { bill_status: 3 }, false],
])(
  'recognises whether an order waits to be accepted: WeChat venue %i, fields %j',
  (is_wechat_stadium, more, waits) => {
    stadium.setInfo({ id: 104, is_wechat_stadium });
    expect(waitsForAcceptance({ id: 1, from_source: 6, status: 0, type: 1, deal_by: 1, ...more })).toBe(
      waits,
    );
  },
);

test('the question before an order is rejected names it: a new order may have moved the rows', async () => {
  const confirm = jest.spyOn(rootStore.alert, 'confirm').mockResolvedValue(false);
  const order = { id: 5, username: '周杰', time_desc: '19:00-21:00', ground_names: ['4号片场'] };
  await acceptOrReject(order, false);
  expect(confirm.mock.lastCall![0]!.contentText).toBe('周杰\n19:00-21:00\u20024号片场');
  confirm.mockRestore();
});

test('the list prefers the WeChat venue, and the chosen filters override those of the caller', () => {
  stadium.setList([{ id: 104, is_wechat_stadium: 1, status: 2 }]);
  billSearch.setCreateType(7)();
  billSearch.setStatus(2)();
  expect(buildBillListParams('bill', { is_club: 1, bill_type: 1, stage: 4 })).toMatchObject({
    stadium_id: 104,
    from_source: 'bill',
    is_club: 1,
    bill_type: 7,
    bill_stage: 2,
    settle_type: '',
    stage: '',
  });
});

test.each<[CustomListQuery, string, object]>([
  [{ settle: true, is_settle_type: 1, settlement_record_id: 0 }, 'bill/list-for-settle', { page_size: '6' }],
  [
    { settle: true, is_settle_type: 1, settlement_record_id: 12 },
    'bill/list-for-settle-history',
    { page_size: '6' },
  ],
  [{ settlement_record_id: 12, deal_by: 1 }, 'bill/list', { page_size: '5', deal_by: '1' }],
  [{ is_settle_type: 1, deal_by: 1 }, 'bill/list', { deal_by: '0' }],
  [{ url: 'bill/list-v2', bill_type: 7, is_pay: 0 }, 'bill/list-v2', { bill_type: '7', pay_status: '' }],
])('the selection %j is requested from %s', async (params, path, fields) => {
  const { requestPage } = customListOf(params);
  // Chosen after the list was created, so it doesn't affect the next pages.
  billSearch.setCreateType(4)();
  await requestPage(2);
  expect(sandbox().sent(path)).toMatchObject([{ params: { stadium_id: '101', page: '2', ...fields } }]);
});
