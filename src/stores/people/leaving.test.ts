import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { signInAs, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { stadium, subAccount, coach, stadiumCUser: players, stadiumCMember: members } = rootStore;
const { stadiumManager: manager, stadiumManagerBank: bank, stadiumDetail: details } = rootStore;
const { stadiumUser, manageStadium, manageVip, manageStaff, stadiumVipSetting: cards } = rootStore;

const venueData = {
  logins: () => [subAccount.data, coach.data],
  players: () => [players.info, players.playersNoSecret, players.playerCount, players.search_value],
  members: () => [members.info, members.total],
  editors: () => [manageVip.info, manageStaff.info],
  section: () => manageStadium.manage_type,
  finance: () => bank.data,
  detail: () => details.info,
  cards: () => [cards.data, cards.rechargeRules, cards.status],
};

const userData = {
  dialogs: () => subAccount.dialogApplyVisible,
  user: () => stadiumUser.info,
  coach: () => coach.info,
  manager: () => [manager.info, manager.data, manager.token, manager.latest_apply],
  accounts: () => [bank.info, bank.list.data],
  details: () => details.list.data,
};

const readAll = () =>
  Object.entries({ ...venueData, ...userData }).map(([name, read]) => [name, JSON.stringify(read())]);
const empty = Object.fromEntries(readAll());
const filledNames = () => readAll().flatMap(([name, now]) => (now === empty[name] ? [] : [name]));

beforeEach(async () => {
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 101 });
  await Promise.all([
    players.getPlayers(),
    cards.fetchInfo(),
    cards.fetchCards(),
    details.fetchList(),
    manager.fetchStadiumManagerInfo(),
    bank.fetchManagerBankList(),
    bank.fetchInfo(),
  ]);
  for (const store of [stadiumUser, coach, players, members]) store.setInfo({ id: 5, user_id: 5 });
  subAccount.setDataAttr('password')('secret1');
  coach.setDataAttr('password')('secret2');
  subAccount.openDialogApply();
  manageVip.setAttr('name')('周敏');
  manageStaff.setAttr('name')('老李');
  manageStadium.setManageType(2)();
  expect(filledNames()).toEqual(Object.keys(empty));
});

it("keeps only the user's own data after a change of venue", () => {
  stadium.setInfo({ id: 102 });
  expect(filledNames()).toEqual(Object.keys(userData));
});

it('keeps nothing after a sign-out', async () => {
  await rootStore.init.afterLogout();
  expect(filledNames()).toEqual([]);
});
