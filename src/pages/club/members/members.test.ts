import { rootStore } from 'kovan-state/rootStore';
import { eventBus } from 'kovan-util/eventBus';
import { assembleStores } from '@/app/stores';
import { clubEvents } from '@/stores/club/events';
import { currentToast, settled, signInAs, useSandbox, waitUntil } from '../../../../sandbox/testing';
import { Invitation } from './Invitation';
import { MuteChanges } from './MuteChanges';

const sandbox = useSandbox();
assembleStores();
const { alert, club, stadium } = rootStore;

test('mutes and unmutes only the members that the manager has toggled', () => {
  const muting = new MuteChanges();
  const row = (user_id: number, is_forbid_talk: number | string) => ({ user_id, is_forbid_talk });
  for (const member of [row(1, 0), row(2, '1'), row(3, 0), row(3, 0), row(4, 1), row(4, 1)])
    muting.toggle(member);
  // Meanwhile another manager has muted member 5 and unmuted member 6.
  const shown = [row(1, 0), row(2, 1), row(3, 0), row(5, 1), row(6, 0)];
  expect(shown.map(muting.has)).toEqual([true, false, false, true, false]);
  expect([muting.denied, muting.allowed]).toEqual([[1], [2]]);
});

beforeEach(() => {
  signInAs(sandbox());
  stadium.setInfo({ id: 101, alias_id: 101 });
  club.choose(9103);
});
afterEach(() => stadium.setInfo({}));

test('reloads the members after a failed removal: another manager may have removed the player', async () => {
  const onRefresh = jest.fn();
  const stop = eventBus.on(clubEvents.members, onRefresh);
  const { postRemoveMember } = club.memberControllerInstance;
  await expect(postRemoveMember({ user_id: 1 })).rejects.toThrow('该球友已不在俱乐部');
  await waitUntil(() => club.info.member_count);
  sandbox().reply('club/removemember', new Error('断网'));
  await expect(postRemoveMember({ user_id: 1 })).rejects.toThrow();
  stop();
  expect([onRefresh.mock.calls.length, club.info.member_count]).toEqual([2, 9]);
});

describe('an invitation', () => {
  async function tickEight(member_count: number | string) {
    club.change({ member_count });
    const invitation = new Invitation();
    await invitation.rows.fetchList(true);
    const eight = invitation.rows.list.slice(0, 8).reverse();
    eight.forEach(invitation.toggle);
    return { invitation, ids: eight.map(({ user_id }) => user_id) };
  }

  test.each([
    { members: 492, agrees: undefined, chosen: 8 },
    { members: '495', agrees: true, chosen: 5 },
    { members: 495, agrees: false, chosen: 0 },
    { members: 503, agrees: true, chosen: 0 },
  ])(
    'of eight players to a club with $members members takes $chosen of them (at most 500 members, none if the manager declines)',
    async ({ members, agrees, chosen }) => {
      const { invitation, ids } = await tickEight(members);
      const settling = invitation.settle();
      if (agrees !== undefined) {
        await waitUntil(() => alert.config.state);
        expect(alert.config.contentText).toContain(`最多只能选${Math.max(0, 500 - Number(members))}人`);
        if (agrees) alert.tapConfirm();
        else alert.tapCancel();
      }
      expect(await settling).toEqual(ids.slice(0, chosen));
      expect([invitation.count, currentToast()]).toEqual(
        agrees === false ? [8, undefined] : [chosen, chosen ? undefined : '您未选择邀请球友'],
      );
    },
  );

  test('keeps its ticks when a search fails, and when 全选 finds nobody to tick', async () => {
    const { invitation } = await tickEight(8);
    sandbox().reply('club/choose-users', new Error('断网'));
    invitation.searchFor('建');
    await settled();
    await invitation.toggleAll();
    expect([invitation.rows.list, invitation.count, invitation.allSelected]).toEqual([[], 8, false]);
    sandbox().reply('club/choose-users');
    await invitation.rows.pull();
    await invitation.toggleAll();
    expect([invitation.count, invitation.allSelected]).toEqual([20, true]);
    invitation.toggle(invitation.rows.list[0]!);
    expect([invitation.count, invitation.allSelected]).toEqual([19, false]);
  });

  test.each([0, 8])(
    'leaves 全选 off if its prompt is declined while %i players are ticked',
    async (count) => {
      const { invitation } = await tickEight(495);
      if (!count) [...invitation.rows.list].filter(invitation.has).forEach(invitation.toggle);
      const ticking = invitation.toggleAll();
      await waitUntil(() => alert.config.state);
      alert.tapCancel();
      await ticking;
      expect([invitation.count, invitation.allSelected]).toEqual([count, false]);
    },
  );
});
