/*
 * Plays through what a player sees after tapping a packet in a chat, from the bubble to the dialog
 * and on to the page with the share. Each test changes a packet record in the sandbox, renders the
 * bubble and taps it, then checks the dialog, the calls to `nav.open` or the requests sent. The
 * page itself isn't opened, because `nav.open` is replaced. A last test covers which notices a
 * player gets.
 */
import { act, configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ImMessage } from 'kovan-chat-helper/types';
import { OverlayHost } from 'kovan-component/overlay';
import { ToastHost } from 'kovan-component/ToastHost';
import { rootStore } from 'kovan-state/rootStore';
import { eventBus } from 'kovan-util/eventBus';
import { assembleStores } from '@/app/stores';
import { openPacket, type PacketSeed, packetsOf, playersIn } from '../../sandbox/data/redPackets';
import { signInAs, useSandbox } from '../../sandbox/testing';
import { canReceiveRedPacketMessage, RED_PACKET_MESSAGE } from './PacketModel';
import { RedPacketMessage } from './RedPacketMessage';

jest.setTimeout(30_000);
// Shorter than the limit for a whole test, so a single query that finds nothing fails with its own
// message first.
configure({ asyncUtilTimeout: 15_000 });

const sandbox = useSandbox();
assembleStores();
const { nav } = rootStore;
const openPage = jest.spyOn(nav, 'open').mockImplementation(() => {});

beforeAll(async () => {
  await rootStore.boot.loadStores();
  jest.replaceProperty(rootStore.club, 'client', 'vivizeridod');
});
beforeEach(() => {
  signInAs(sandbox());
  // Forgets the calls of the previous test but keeps the empty implementation.
  openPage.mockClear();
});
// Closes the dialog, which stays open after the chat that opened it is gone.
afterEach(() => act(() => eventBus.emit('ask.close')));

/** Returns a club's red packet, reset so that nobody has opened it yet. */
function unopenedPacket(more: Partial<PacketSeed> = {}) {
  const packet = packetsOf(sandbox().world)[0]!;
  // Changes the record inside the sandbox, so the server's answers follow it. `more` comes last
  // and can override the defaults.
  return Object.assign(packet, { receipts: [], title: '周末一起打球', ...more });
}

async function renderAndTap({ id, stadium_id, title }: PacketSeed) {
  // The message carries only these three fields, so whatever else the dialog shows has to be
  // loaded after the tap.
  const message = { attrs: { extra_data: { id, stadium_id, title } } } as unknown as ImMessage;
  const room = { userId: '1', send: () => true, isNew: () => true };
  render(
    <>
      <RedPacketMessage message={message} room={room} isRight={false} />
      <OverlayHost />
      <ToastHost />
    </>,
  );
  fireEvent.press(screen.getByText(title));
}

test('opening a red packet takes the player to the page with their share', async () => {
  const packet = unopenedPacket();
  await renderAndTap(packet);
  fireEvent.press(await screen.findByLabelText('打开红包'));
  await waitFor(() => expect(openPage).toHaveBeenCalled());
  // `is_received: 1` shows that the page gets the state from after the opening, not the one the
  // dialog started with.
  expect(openPage).toHaveBeenCalledWith('MyRedPacketPage', {
    packetModel: expect.objectContaining({ id: packet.id, is_received: 1 }),
  });
  expect(screen.queryByLabelText('打开红包')).toBeNull();
  expect(sandbox().sent('red-packet/open')).toMatchObject([
    { params: { red_packet_id: String(packet.id), stadium_id: String(packet.stadium_id) } },
  ]);
});

test('if others empty a red packet before it is opened, its dialog says so', async () => {
  const { world } = sandbox();
  const packet = unopenedPacket({ total_count: 1 });
  await renderAndTap(packet);
  const open = await screen.findByLabelText('打开红包');
  // Has to happen after the dialog has appeared. Taking the only share earlier would make the
  // dialog load an already empty packet, and there would be no button to press.
  openPacket(world, packet.id, playersIn(world, packet)[0]!);
  fireEvent.press(open);
  await screen.findByText('手慢了，红包派完了');
  // The page must not open by itself here; only the link pressed next leads there.
  expect([screen.queryByText('红包已领完'), openPage.mock.calls]).toEqual([null, []]);
  fireEvent.press(screen.getByText(/查看领取详情/));
  expect(openPage).toHaveBeenCalledTimes(1);
});

// Two separate reasons: the packet names user 8001 while the room belongs to user 1, or its time
// is past and it has no club.
test.each([
  [
    'for somebody else',
    { packet_type: 1, total_count: 1, special_user_id: 8001 },
    /只有指定人才能领取该红包/,
  ],
  [
    'of an order that is over',
    { club_id: 0, receivable_time: '2020-01-01 10:00:00' },
    '订单已结束，您不能领取该红包',
  ],
])('a red packet %s cannot be opened', async (_, more, text) => {
  await renderAndTap(unopenedPacket(more));
  await screen.findByText(text);
  // Checked after the explanation has appeared, since before that the button would be missing in
  // any case.
  expect([screen.queryByLabelText('打开红包'), screen.queryByText(/查看领取详情/)]).toEqual([null, null]);
});

test('players only get messages about their own shares', () => {
  // Only the sender differs between the two notices; the user of the chat is 1 in both.
  const tip = (from: string) =>
    ({ msgType: RED_PACKET_MESSAGE, subType: 'tip', from, user: { id: '1' } }) as ImMessage;
  expect(['1', '8001'].map((from) => canReceiveRedPacketMessage(tip(from)))).toEqual([true, false]);
});
