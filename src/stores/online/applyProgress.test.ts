import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';
import { memberService } from '../members/memberService';

const sandbox = useSandbox();
assembleStores();
const { stadium } = rootStore;

async function openVenue(id: number, userId: number) {
  await rootStore.boot.loadStores('all');
  signInAs(sandbox(), userId);
  await stadium.fetchList(false);
  await stadium.fetchStadiumInfo(id, undefined, { withAfterCallback: false });
  await settled();
  return rootStore.applyProgress;
}

test('the venue can take bookings only once all steps are done', async () => {
  const progress = await openVenue(103, 2);
  await progress.fetchList();
  expect([progress.left[0]?.label, progress.menus.length]).toEqual(['包场设置', 5]);
  await expect(progress.stadiumBookingOnline()).rejects.toThrow('请先完成场馆设置');

  await progress.updateBookingWhole(2);
  await rootStore.stadiumManagerBank.submit({ ...rootStore.stadiumManagerBank.data, ...account });
  for (const user_type of [1, 2]) await memberService.postSureAdd({ stadium_id: 103, status: 1, user_type });
  await progress.fetchList();
  expect([
    progress.left.length,
    progress.vipIsSetting,
    progress.isSettingByCode('BOOKING_WHOLE_STATUS'),
  ]).toEqual([0, true, false]);
  await progress.stadiumBookingOnline();
  expect([stadium.is_online, stadium.list.data[0]?.online_status]).toEqual([true, 6]);
});

test("the manager confirms the venue's information, and opens it as an AI venue", async () => {
  const progress = await openVenue(103, 2);
  await progress.stadiumBookingOnlineSure();
  expect(stadium.info.sure_status).toBe(1);
  sandbox().reply('stadium/ai-online', { code: 400, message: '场馆未验收' });
  await expect(progress.stadiumAIOnline()).rejects.toThrow('场馆未验收');
  expect(Number(stadium.info.online_status)).not.toBe(14);
  sandbox().reply('stadium/ai-online');
  expect(await progress.stadiumAIOnline()).toMatchObject({ id: 103, online_status: 14 });
});

const account = { card_no: '6222', card_name: '李秀英', bank_name: '工商银行', phone: '13800000002' };

test('the investment adds a step for its agreement, and the steps keep their status when a load fails', async () => {
  const progress = await openVenue(103, 2);
  rootStore.applyJoin.syncData({ cooperate_sign_ways: 2 });
  expect([progress.hasAI, progress.menus.at(-1)?.route]).toEqual([true, 'StadiumInfoSettingAI']);
  await progress.updateAISignStatus();
  sandbox().reply('stadium-online-progress/info', { code: 500, message: '服务器繁忙' });
  await expect(progress.fetchList()).rejects.toThrow('服务器繁忙');
  expect(progress.isDone(progress.menus.at(-1)!)).toBe(true);
  rootStore.applyJoin.syncData({ cooperate_sign_ways: 1 });
  expect(progress.hasAI).toBe(false);
  stadium.setInfo({ id: 102 });
  expect([progress.statuses, currentToast()]).toEqual([{}, undefined]);
});
