import { setClock } from 'kovan-util/clock';
import { getDeviceInfo } from 'kovan-util/requestParams';
import { signInAs, useSandbox } from '../../../sandbox/testing';
import { type BillQuery, billListRequest } from './billQuery';
import { billService } from './billService';
import { settlementService } from './settlementService';

const sandbox = useSandbox();
const v2 = 'bill/list-v2';

test.each<[string, BillQuery, object]>([
  ['settle_type replaces an empty bill_type', { url: v2, settle_type: 7 }, { bill_type: 7, settle_type: 7 }],
  [
    'bill_type takes precedence over settle_type',
    { url: v2, settle_type: 7, bill_type: '1,7' },
    { bill_type: '1,7' },
  ],
  ['placed by staff', { url: v2, settle_type: 7, deal_by: 2 }, { bill_type: 4 }],
  ['placed by staff, with a bill_type', { url: v2, bill_type: 1, deal_by: 2 }, { bill_type: 1 }],
  ['the stage under its old name', { url: v2, stage: 2 }, { bill_stage: 2 }],
  ['paid', { url: v2, is_pay: 1 }, { pay_status: 1 }],
  ['unpaid', { url: v2, is_pay: 0 }, { pay_status: 0 }],
  ['paid or not', { url: v2 }, { pay_status: '', bill_type: '', bill_stage: '', channel_code: '' }],
  [
    'channels of the newer list',
    { url: v2, channel_code: ['balance', 'wechat_app'] },
    { channel_code: 'balance,wechat_app' },
  ],
  [
    'the older list ignores settle_type and stage',
    { settle_type: 7, stage: 2 },
    { bill_type: '', bill_stage: '' },
  ],
  ['channels of version 3', { version: 3, channel_code: ['a', 'b'] }, { channel_code: 'a,b' }],
  [
    'channels of other versions, which stay a list',
    { channel_code: ['a', 'b'] },
    { channel_code: ['a', 'b'] },
  ],
  ['the page size', { pageSize: 5 }, { page_size: 5, page: 1, is_pay1: 1, stadium_id: 0 }],
  [
    'page_size takes precedence over pageSize',
    { pageSize: 5, page_size: 100000, is_export: 1 },
    { page_size: 100000, is_export: 1 },
  ],
])('the parameters of the order list: %s', (_, query, expected) => {
  const { url, params } = billListRequest(query);
  expect(url).toBe(query.url ?? 'bill/list');
  expect(params).toMatchObject(expected);
  expect(params).not.toHaveProperty('url');
});

const range = { created_time_start: '2024-05-01', created_time_end: '2024-05-31' };

test.each<[string, () => Promise<unknown>, string, object]>([
  [
    'payments at the venue in a period',
    () => billService.getPaymentListStadiumConsume({ stadium_id: 101, ...range, more: 1 }),
    'payment/list-stadium-consume',
    {
      stadium_id: '101',
      list_type: '1',
      page: '1',
      page_size: '12',
      from_time: '2024-05-01',
      to_time: '2024-05-31',
      more: '1',
    },
  ],
  [
    'orders of a settlement record, without other filters',
    () => billService.getBillListBySettleRecordId({ stadium_id: 101, settlement_record_id: 12, stage: 4 }),
    'bill/list-for-settle-history',
    { stadium_id: '101', settlement_record_id: '12', list_type: '1', page: '1', page_size: '12' },
  ],
  [
    'the lights of an order to be switched off',
    () => {
      sandbox().reply('local/ground-close', { code: 200, data: [35] });
      return billService.postCloseGround({ stadium_id: 101, id: 35 });
    },
    'local/ground-close',
    { stadium_id: '101', id: '35', bill_id: '35', from_source: '0', duration: '', ext_ids: '' },
  ],
  [
    'settlements of this month',
    () => settlementService.getSettlementList({ page: 1, stadium_id: 101 }),
    'settlement-record/list',
    { page: '1', page_size: '6', stadium_id: '101', month: '2024-05', invoice_status: '-1' },
  ],
  [
    'the open statement',
    () => settlementService.getSettlementInfoDetail(101),
    'settlement-record/item-detail',
    { stadium_id: '101', settle_id: '0', retryTime: '3' },
  ],
  [
    'the orders of a settlement',
    () => settlementService.getSettlementBillList({ stadium_id: 101 }),
    'bill/list-stadium',
    { stadium_id: '101' },
  ],
  [
    'the total that was settled, invoiced or not',
    () => settlementService.getSettlementRecordTotalEarning(101, '2024-04', {}),
    'settlement-record/calculate',
    { stadium_id: '101', month: '2024-04' },
  ],
])('requests %s', async (_, sendRequest, path, expected) => {
  setClock('2024-05-13 14:00:00');
  signInAs(sandbox());
  await sendRequest();
  const device = getDeviceInfo();
  const sent = Object.entries(sandbox().sent(path)[0]!.params).filter(([name]) => !(name in device));
  expect(Object.fromEntries(sent)).toEqual(expected);
});
