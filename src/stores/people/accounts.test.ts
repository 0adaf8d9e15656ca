import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { stadium, stadiumDetail: details, stadiumManagerBank: bank } = rootStore;

beforeEach(() => {
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 101 });
});

describe('the bank account', () => {
  it('is gone when the list comes back empty', async () => {
    await bank.fetchManagerBankList();
    expect(bank.has_bank).toBe(true);
    sandbox().reply('stadium-manager-bank/list', () => []);
    await bank.fetchManagerBankList();
    expect(bank.has_bank).toBe(false);
  });

  it('fills the form, which keeps fields that a record lacks, and is cleared for another venue', async () => {
    await bank.fetchInfo();
    expect(bank.data).toMatchObject({ phone: '138 0000 0001', members_count: 4, rent_cost: '' });
    sandbox().reply('stadium-manager/finance-record', { code: 500, message: '服务器繁忙' });
    expect([await bank.fetchInfo(), bank.has_bank, currentToast()]).toEqual([true, true, undefined]);
    sandbox().reply('stadium-manager/finance-record', () => ({ stadium_detail: { rent_cost: 9 } }));
    await bank.fetchInfo();
    expect([bank.has_bank, bank.data.card_name, bank.data.rent_cost]).toEqual([false, '王建国', 9]);
    bank.resetVenue();
    expect(Object.values(bank.data).join('')).toBe('');
  });

  it('is saved once, with plain numbers as amounts, and without spaces in card and phone numbers', async () => {
    await bank.fetchInfo();
    const typed = {
      card_no: '6222 0202 0001 9999',
      rent_cost: '12.5万',
      utilities: 'abc',
      members_count: '',
    };
    await Promise.allSettled([bank.submit({ ...bank.data, ...typed }), bank.submit()]);
    await settled();
    const numbers = { card_no: '6222020200019999', phone: '13800000001', stadium_id: '101' };
    expect(sandbox().sent('stadium-manager/save-finance-info')).toMatchObject([
      { params: { ...numbers, rent_cost: '12.5', utilities: '0', members_count: '0' } },
    ]);
    expect(bank.info.card_no).toBe(numbers.card_no);
  });
});

describe('the details of the venues', () => {
  it('are requested only while those of the current venue are missing', async () => {
    await details.fetchList();
    expect([details.info.stadium_id, details.isFillQualification()]).toEqual([101, true]);
    stadium.setInfo({ id: 102 });
    await details.fetchList();
    expect([details.info.stadium_id, sandbox().sent('stadium-detail/list').length]).toEqual([102, 1]);
    stadium.setInfo({ id: 103 });
    sandbox().reply('stadium-detail/list', () => ({
      data: [{ stadium_id: 103, business_license: 'a.jpg' }],
    }));
    await details.fetchList();
    expect([details.info.stadium_id, details.isFillQualification()]).toEqual([103, false]);
  });

  it('are never stored for another venue', async () => {
    const loading = details.fetchInfo();
    stadium.setInfo({ id: 102 });
    await expect(loading).rejects.toMatchObject({ stale: true });
    expect(details.info).toEqual({});
  });

  it.each([
    ['2022-03-02 00:00:00', '2022/03/02'],
    ['0000-00-00', ''],
    ['0001-01-01T00:00:00Z', ''],
    [0, ''],
  ])('show the day %s as "%s"', (audit_time, text) => {
    details.setInfo({ audit_time });
    expect(details.date('audit_time')).toBe(text);
  });
});
