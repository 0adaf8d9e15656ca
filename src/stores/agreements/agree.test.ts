import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { settled, signInAs, useSandbox } from '../../../sandbox/testing';
import { resetStadiumAgree, StadiumInvestmentAgreement, StadiumMoneyManagementAgreement } from './venue';

const sandbox = useSandbox();
assembleStores();

const agreement = StadiumMoneyManagementAgreement;
const code = 'stadium_money_management_agreement';
const recordRequests = () => sandbox().sent('agreement-record/create');

beforeEach(() => {
  resetStadiumAgree();
  signInAs(sandbox(), 1);
});

test('an agreement is recorded as read once, and is known to be read after a restart', async () => {
  await agreement.postReadAtIfUnRead();
  expect(agreement.isRead).toBe(true);
  await agreement.postReadAtIfUnRead();
  expect(recordRequests().map(({ params }) => params.agreement_code)).toEqual([code]);

  resetStadiumAgree();
  expect(agreement.isRead).toBe(false);
  await agreement.postReadAtIfUnRead();
  expect(recordRequests()).toHaveLength(1);
  expect(agreement.getParams()).toMatchObject({
    title: '消费者会员卡权益管理协议',
    info: { agree_time: expect.any(String) },
  });
});

test('a failed save rejects, and after a failed load the agreement counts as unread', async () => {
  sandbox().reply('agreement-record/create', { code: 500, message: '服务器忙' });
  await expect(agreement.postReadAtIfUnRead()).rejects.toMatchObject({ message: '服务器忙' });
  sandbox().reply('agreement-record/info', new TypeError('offline'));
  await agreement.fetchInfo();
  expect(agreement.isRead).toBe(false);
});

test('a late response for the previous venue changes nothing', async () => {
  await agreement.postReadAt();
  const release = sandbox().holdReplies('agreement-record/info');
  const late = agreement.fetchInfo();
  await settled();
  rootStore.stadium.setInfo({ id: 102 } as any);
  resetStadiumAgree();
  release();
  await late;
  expect(agreement.isRead).toBe(false);
});

test('the URL of the investment agreement has no query string, which callers append', () => {
  expect(StadiumInvestmentAgreement.getUrl(1)).toMatch(
    /\/agreements\/1\.4\/stadium_investment_agreement\.html$/,
  );
});
