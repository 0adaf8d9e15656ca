import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { signedIn, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { stadium, subAccount, coach, stadiumCUser: players, stadiumCMember: members } = rootStore;
const { stadiumManager: manager, stadiumManagerBank: bank, stadiumDetail: details } = rootStore;
const { stadiumUser, manageStadium, manageVip, manageStaff, stadiumVipSetting: cards } = rootStore;

const ofVenue = {
  logins: () => [subAccount.data, coach.data],
  players: () => [players.info, players.playersNoSecret, players.playerCount, players.search_value],
  members: () => [members.info, members.total],
  editors: () => [manageVip.info, manageStaff.info],
  section: () => manageStadium.manage_type,
  finance: () => bank.data,
  detail: () => details.info,
  cards: () => [cards.data, cards.rechargeRules, cards.status],
};

const ofPerson = {
  dialogs: () => subAccount.dialogApplyVisible,
  user: () => stadiumUser.info,
  coach: () => coach.info,
  manager: () => [manager.info, manager.data, manager.token, manager.latest_apply],
  accounts: () => [bank.info, bank.list.data],
  details: () => details.list.data,
};

const held = () =>
  Object.entries({ ...ofVenue, ...ofPerson }).map(([name, read]) => [name, JSON.stringify(read())]);
const empty = Object.fromEntries(held());
const filled = () => held().flatMap(([name, now]) => (now === empty[name] ? [] : [name]));

beforeEach(async () => {
  signedIn(sandbox(), 1);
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
  expect(filled()).toEqual(Object.keys(empty));
});

it("keeps only what is the person's own at another venue", () => {
  stadium.setInfo({ id: 102 });
  expect(filled()).toEqual(Object.keys(ofPerson));
});

it('keeps nothing after a sign-out', async () => {
  await rootStore.init.afterLogout();
  expect(filled()).toEqual([]);
});
