import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { Binding } from '@/pages/finance/account/Binding';
import { forms } from '@/pages/finance/account/forms';
import { Deposit } from '@/pages/venue/box/Deposit';
import { setAccountState } from '../../../sandbox/areas/finance/account';
import { deposits } from '../../../sandbox/areas/venue/box';
import { confirmDialogs, currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';
import { InvoiceFiles } from './invoice/InvoiceFiles';

const sandbox = useSandbox();
assembleStores();
const { canSettlement, permission, stadium, unSettlement } = rootStore;

const unclearText = '未收到结果，可能已提交';
const card = {
  card_name: '飞羽体育',
  card_no: '6222020200012345',
  bank_name: '工商银行',
  phone: '13800000002',
};

/**
 * Columns: the change, its request, the toast after a lost response, and a function that prepares the change
 * and returns the one that sends it.
 */
const cases: [string, string, string, () => Promise<() => Promise<unknown>>][] = [
  [
    'requesting a refund of the deposit',
    'stadium-manage-record/apply-reject',
    unclearText,
    async () => {
      deposits(sandbox().world).set(102, { id: 7, status: '', fee: 500_000 });
      const deposit = new Deposit(102);
      deposit.open();
      await settled();
      // The refund button is only shown while the deposit is paid.
      return async () => deposit.stage === 'paid' && deposit.requestRefund();
    },
  ],
  [
    'transferring the money of a statement',
    'settlement-record/add',
    unclearText,
    async () => {
      await canSettlement.fetchInfo();
      return () => canSettlement.submit();
    },
  ],
  [
    "requesting a month's settlement",
    'settlement-record/add',
    unclearText,
    async () => {
      jest.spyOn(permission, 'allows').mockResolvedValue(true);
      await Promise.all([unSettlement.fetchInfo(), unSettlement.hasPayee()]);
      return () => unSettlement.submit();
    },
  ],
  [
    'binding the receiving account',
    'stadium-manager-bank/authorize-bank',
    '绑定成功',
    async () => {
      const { world } = sandbox();
      setAccountState(world, world.venue(102)!, 'unbound');
      const binding = new Binding(forms.bankByCode, {});
      Object.assign(binding.data, card, { code: '8888' });
      return () => binding.bind();
    },
  ],
  [
    'uploading an invoice',
    'invoice/upload',
    unclearText,
    async () => {
      const invoice = new InvoiceFiles();
      invoice.files = ['/a'];
      return () => invoice.submit(['1']);
    },
  ],
];

beforeEach(() => {
  setClock(() => new Date('2026-05-13T10:00:00+08:00').getTime());
  signInAs(sandbox());
  stadium.setInfo({ id: 102, is_fill_qualification: 1 });
});
afterEach(() => jest.restoreAllMocks());

it.each(cases)('%s sends only one request, even if the response is lost', async (_, path, text, prepare) => {
  confirmDialogs();
  const send = await prepare();
  sandbox().loseReply(path);
  await ignoreFailure(send());
  expect(currentToast()).toBe(text);
  await settled();
  await ignoreFailure(send());
  expect(sandbox().sent(path)).toHaveLength(1);
});
