/*
 * Checks that packets in chats share their state and their requests, and that packet records are
 * read correctly. The first test runs the real store against the sandbox server and counts the
 * requests sent. The others need only `PacketModel.fromJson`, which has to cope with strings,
 * nulls and objects in place of numbers.
 */
import type { ImMessage } from 'kovan-chat-helper/types';
import { rootStore } from 'kovan-state/rootStore';
import { StorageStore } from 'kovan-state/stores/storage';
import { now } from 'kovan-util/clock';
import { openPacket, packetsOf, playersIn } from '../../sandbox/data/redPackets';
import { settled, signInAs, useSandbox } from '../../sandbox/testing';
import { PacketModel } from './PacketModel';
import { RedPacketStore } from './RedPacketStore';

const sandbox = useSandbox();
rootStore.addStore('storage', new StorageStore());
rootStore.addStore('redPackets', new RedPacketStore());
const { redPackets } = rootStore;

const tip = (localId: number, id: number) =>
  ({ localId: String(localId), attrs: { extra_data: { id } } }) as unknown as ImMessage;

test('thirty messages about an opened red packet cause only two requests, whose result is stored', async () => {
  const { world, sent } = sandbox();
  signInAs(sandbox());
  const packetRecord = packetsOf(world)[0]!;
  Object.assign(packetRecord, { total_count: 30, total_fee: 30 });
  const { id, stadium_id, title } = packetRecord;
  // Both bubbles ask for the same id and must get one shared state, so a single refresh has to
  // change both.
  const bubbles = [1, 2].map(() => redPackets.packet({ id, stadium_id, title }));
  for (const [at, player] of playersIn(world, packetRecord)
    .concat(playersIn(world, packetRecord))
    .slice(0, 30)
    .entries()) {
    openPacket(world, id, player);
    redPackets.refreshOnReceipt(tip(at, id));
    // The same `localId` again, as when a row is mounted twice; the store skips it.
    redPackets.refreshOnReceipt(tip(at, id));
    // Lets the first request start after ten receipts. The first ten calls share that one, and the
    // remaining twenty share the next, which waits for the first and therefore sees all thirty
    // shares.
    if (at === 9) await new Promise((resolve) => setTimeout(resolve));
  }
  await settled();
  expect(bubbles.map(({ model }) => [model.receive_count, model.isOpened])).toEqual([
    [30, true],
    [30, true],
  ]);
  expect(sent('red-packet/info')).toHaveLength(2);

  // Empties the store's maps, so the next `packet` call creates a new object. Its count of 30 can
  // then only come from storage, as the number of requests stays at 2.
  redPackets.resetUser();
  const reopened = redPackets.packet({ id, stadium_id, title });
  await settled();
  expect([reopened.model.receive_count, sent('red-packet/info').length]).toEqual([30, 2]);
});

const [past, future] = [-1, 1].map((hours) => now().add(hours, 'hour').format('YYYY-MM-DD HH:mm:ss'));

// The last two rows differ only in `club_id`: once the time is past, a packet with club 0 has
// expired, while one of club 7 is still being received.
test.each([
  [{ total_count: 5, receive_count: '0', receivable_time: future }, '未领取'],
  [{ total_count: 5, receive_count: 3 }, '已领取'],
  [{ total_count: '5', receive_count: 5, receivable_time: '0001-01-01 00:00:00' }, '已领完'],
  [{ total_count: 5, receive_count: 3, receivable_time: past, club_id: 0 }, '已失效'],
  [{ total_count: 5, receive_count: 3, receivable_time: past, club_id: 7 }, '已领取'],
])('the red packet %o is labelled %s', (record, progress) =>
  expect(PacketModel.fromJson(record).progress).toBe(progress),
);

test('malformed fields from other clients are replaced by valid values', () => {
  // `String` throws for an object whose `toString` isn't a function, and `Number` gives NaN for
  // the `id` here, so plain conversions wouldn't be enough.
  const { title, packet_type, is_received, total_fee } = PacketModel.fromJson({
    title: { toString: 1 },
    id: { valueOf: 1 },
    packet_type: 0,
    type: '1',
    is_received: '1',
    total_fee: null,
  });
  expect([title, packet_type, is_received, total_fee]).toEqual(['', 1, 1, 0]);
});
