import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { Binding } from '@/pages/finance/account/Binding';
import { forms } from '@/pages/finance/account/forms';
import { Deposit } from '@/pages/venue/box/Deposit';
import { setAccountState } from '../../../sandbox/areas/finance/account';
import { deposits } from '../../../sandbox/areas/venue/box';
import { agreeing, settled, signedIn, told, useSandbox } from '../../../sandbox/testing';
import { InvoiceFiles } from './invoice/InvoiceFiles';

const sandbox = useSandbox();
assembleStores();
const { canSettlement, permission, stadium, unSettlement } = rootStore;

const unclear = '未收到结果，可能已提交';
const card = {
  card_name: '飞羽体育',
  card_no: '6222020200012345',
  bank_name: '工商银行',
  phone: '13800000002',
};

/** The change, its request, and what is told when only the answer is lost. */
const cases: [string, string, string, () => Promise<() => Promise<unknown>>][] = [
  [
    'a deposit asked back',
    'stadium-manage-record/apply-reject',
    unclear,
    async () => {
      deposits(sandbox().world).set(102, { id: 7, status: '', fee: 500_000 });
      const deposit = new Deposit(102);
      deposit.open();
      await settled();
      // Its button follows the record.
      return async () => deposit.stage === 'paid' && deposit.askRefund();
    },
  ],
  [
    'the transfer of a statement',
    'settlement-record/add',
    unclear,
    async () => {
      await canSettlement.fetchInfo();
      return () => canSettlement.submit();
    },
  ],
  [
    "a month's settlement",
    'settlement-record/add',
    unclear,
    async () => {
      jest.spyOn(permission, 'allows').mockResolvedValue(true);
      await Promise.all([unSettlement.fetchInfo(), unSettlement.hasPayee()]);
      return () => unSettlement.submit();
    },
  ],
  [
    'the account that gets the money',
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
    'an invoice',
    'invoice/upload',
    unclear,
    async () => {
      const invoice = new InvoiceFiles();
      invoice.files = ['/a'];
      return () => invoice.submit(['1']);
    },
  ],
];

beforeEach(() => {
  setClock(() => new Date('2026-05-13T10:00:00+08:00').getTime());
  signedIn(sandbox());
  stadium.setInfo({ id: 102, is_fill_qualification: 1 });
});
afterEach(() => jest.restoreAllMocks());

it.each(cases)('%s reaches the servers once though its answer is lost', async (_, path, text, prepare) => {
  agreeing();
  const send = await prepare();
  sandbox().lose(path);
  await quietly(send());
  expect(told()).toBe(text);
  await settled();
  await quietly(send());
  expect(sandbox().sent(path)).toHaveLength(1);
});
