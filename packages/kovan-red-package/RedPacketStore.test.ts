import type { ImMessage } from 'kovan-chat-helper/types';
import { rootStore } from 'kovan-state/rootStore';
import { StorageStore } from 'kovan-state/stores/storage';
import { now } from 'kovan-util/clock';
import { openPacket, packetsOf, playersIn } from '../../sandbox/data/redPackets';
import { settled, signedIn, useSandbox } from '../../sandbox/testing';
import { PacketModel } from './PacketModel';
import { RedPacketStore } from './RedPacketStore';

const sandbox = useSandbox();
rootStore.addStore('storage', new StorageStore());
rootStore.addStore('redPackets', new RedPacketStore());
const { redPackets } = rootStore;

const tip = (localId: number, id: number) =>
  ({ localId: String(localId), attrs: { extra_data: { id } } }) as unknown as ImMessage;

test('thirty receipts at once cost two requests, and the next start knows what they brought', async () => {
  const { world, sent } = sandbox();
  signedIn(sandbox());
  const given = packetsOf(world)[0]!;
  Object.assign(given, { total_count: 30, total_fee: 30 });
  const { id, stadium_id, title } = given;
  const bubbles = [1, 2].map(() => redPackets.packet({ id, stadium_id, title }));
  for (const [at, player] of playersIn(world, given).concat(playersIn(world, given)).slice(0, 30).entries()) {
    openPacket(world, id, player);
    redPackets.noteReceipt(tip(at, id));
    redPackets.noteReceipt(tip(at, id));
    if (at === 9) await new Promise((resolve) => setTimeout(resolve));
  }
  await settled();
  expect(bubbles.map(({ model }) => [model.receive_count, model.isOpened])).toEqual([
    [30, true],
    [30, true],
  ]);
  expect(sent('red-packet/info')).toHaveLength(2);

  redPackets.resetUser();
  const again = redPackets.packet({ id, stadium_id, title });
  await settled();
  expect([again.model.receive_count, sent('red-packet/info').length]).toEqual([30, 2]);
});

const [past, ahead] = [-1, 1].map((hours) => now().add(hours, 'hour').format('YYYY-MM-DD HH:mm:ss'));

test.each([
  [{ total_count: 5, receive_count: '0', receivable_time: ahead }, '未领取'],
  [{ total_count: 5, receive_count: 3 }, '已领取'],
  [{ total_count: '5', receive_count: 5, receivable_time: '0001-01-01 00:00:00' }, '已领完'],
  [{ total_count: 5, receive_count: 3, receivable_time: past, club_id: 0 }, '已失效'],
  [{ total_count: 5, receive_count: 3, receivable_time: past, club_id: 7 }, '已领取'],
])('%o is %s', (record, progress) => expect(PacketModel.fromJson(record).progress).toBe(progress));

test('what other clients write into a room can always be drawn', () => {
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
