/*
 * Tests the validation, summary and submission of the red packet form against a sandbox that
 * answers its requests and records them. Before each test, someone is signed in and the venue is
 * set to 101, the same venue in which the order and its players are looked up. The validation
 * tests only fill in a form and run its rules. The submission tests first build a form for an
 * order's chat, and then compare the recorded `create` requests.
 */
import { RED_PACKET_TYPE_ZHI } from 'kovan-red-package/PacketModel';
import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { firstFailure } from 'kovan-util/validate';
import { assembleStores } from '@/app/stores';
import { ordersOf } from '../../../sandbox/data/orders';
import { packetsOf, playersIn } from '../../../sandbox/data/redPackets';
import { stamp } from '../../../sandbox/replies';
import { currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';
import { PacketForm } from './PacketForm';

const sandbox = useSandbox();
assembleStores();
const { alert, stadium } = rootStore;
const create = 'red-packet/create';

beforeEach(() => {
  signInAs(sandbox());
  stadium.setInfo({ id: 101 });
});

const forOnePlayer = { packet_type: RED_PACKET_TYPE_ZHI, total_count: '1' };
const user = { user_id: 7, username: '小张', mobile: '13900000007', avatar: '' };

// Each row replaces some of the valid base fields and names the message of the first rule that
// fails, so the order of the rules matters: the second row stops at the amount. With 30 members,
// 31 shares are one too many. Every share needs at least one fen, so 29 shares fail at 0.28 yuan
// and pass at 0.29.
test.each([
  [{ total_fee: '' }, '请输入正确的红包金额'],
  [{ total_fee: '0', total_count: '' }, '请输入正确的红包金额'],
  [{ total_count: '' }, '请输入红包个数'],
  [{ total_count: '2.5' }, '请输入正确的红包个数'],
  [{ total_count: '31' }, '红包个数不能大于群总人数'],
  [{ total_fee: '0.28', total_count: '29' }, '红包金额不能低于0.29元'],
  [{ total_fee: '0.29', total_count: '29' }, undefined],
  [{ title: '好'.repeat(31) }, '字数不超过30个字'],
  [{ title: '好'.repeat(30) }, undefined],
  [{ ...forOnePlayer, total_fee: '0.01' }, '请选择指定人'],
  [{ ...forOnePlayer, total_fee: '0.01', user }, undefined],
])('validates %o: %s', (fields, message) => {
  const form = new PacketForm({ club_id: 3, member_count: 30 });
  Object.assign(form.data, { total_fee: '12.3', total_count: '5' }, fields);
  expect(firstFailure(form.data, form.rules)?.message).toBe(message);
});

test('in a club chat without a member count, only a packet for one player is valid, not a lucky one', () => {
  // For a club, the constructor turns the missing count into 0 instead of leaving it to be loaded,
  // so one share is already more than the chat holds. The member limit does not apply to a packet
  // for one player, and `user` is already filled in for the rule that then takes effect.
  const form = new PacketForm({ club_id: 3 });
  Object.assign(form.data, { total_fee: '1', total_count: '1', user });
  const messages = [firstFailure(form.data, form.rules)?.message];
  form.switchPacketType();
  messages.push(firstFailure(form.data, form.rules)?.message);
  expect(messages).toEqual(['红包个数不能大于群总人数', undefined]);
});

/** Returns a form for the chat room of an upcoming order. */
async function formForOrder() {
  // Compares with 101 strictly, and needs an order whose end is later than `stamp()`. If the
  // sandbox had none, reading `order.id` below would throw.
  const order = ordersOf(sandbox().world).find(
    ({ stadium_id, valid_time_end }) => stadium_id === 101 && valid_time_end > stamp(),
  )!;
  // For an order, a count of 0 is treated as not given, which leaves `memberCount` undefined and
  // makes `loadMemberCount` send its request. Without that wait, the member limit would let any
  // count through.
  const form = new PacketForm({ group_id: order.id, member_count: 0 });
  await form.loadMemberCount();
  return form;
}

test('switching to a lucky packet leaves out the player who was chosen before', async () => {
  const form = await formForOrder();
  const { world, sent } = sandbox();
  // A new form starts as a lucky packet, so this first switch makes it one for a single player and
  // sets the count to '1'.
  form.switchPacketType();
  const chatRoom = { stadium_id: 101, bill_id: form.billId, club_id: 0 };
  const { id: user_id, username, mobile } = playersIn(world, chatRoom)[1]!;
  Object.assign(form.data, { user: { user_id, username, mobile } });
  expect(form.summary()).toContainEqual(['指定人', `${username}(${mobile})`]);
  // Row 1 of the summary holds the amount. The last value typed, 0.29, stays in the form, which is
  // why both requests below are expected to carry 29 fen.
  const amounts = ['5.', '.5', '0.29'].map((total_fee) => {
    Object.assign(form.data, { total_fee });
    return form.summary()[1];
  });
  expect(amounts).toEqual(['5.00元', '0.50元', '0.29元'].map((amount) => ['金额', amount]));
  await form.submit();
  // Switching back resets the count, which is therefore typed again, but keeps `user` in the
  // form's data. The second request proves that the chosen player is ignored for a lucky packet:
  // its `special_user_id` is 0.
  form.switchPacketType();
  form.data.total_count = '5';
  await form.submit();
  const common = {
    total_fee: '29',
    title: 'Kovan有约，打球啦！',
    club_id: '0',
    bill_id: String(form.billId),
  };
  expect(sent(create).map(({ params }) => params)).toMatchObject([
    { ...common, packet_type: '1', total_count: '1', special_user_id: String(user_id) },
    { ...common, packet_type: '0', total_count: '5', special_user_id: '0' },
  ]);
});

test('a double tap sends one packet, and after a lost response the next try asks first', async () => {
  const form = await formForOrder();
  const { world, sent, reply } = sandbox();
  Object.assign(form.data, { total_fee: '5', total_count: '5' });
  const before = packetsOf(world).length;
  reply(create, new TypeError('offline'));
  // Both calls start before either has finished, and just one request may result. The failures are
  // swallowed here because the counts and the toast are what is checked.
  await Promise.all([form.submit(), form.submit()].map(ignoreFailure));
  const counts = [sent(create).length];
  expect(currentToast()).toBe('未收到结果，可能已提交');

  reply(create);
  // A packet with another title is still treated as the same one.
  form.data.title = '周末见';
  for (const answer of [alert.tapCancel, alert.tapConfirm]) {
    // The submission stays pending until the dialog is answered, so awaiting it here would block
    // the test. `settled` gives the dialog time to appear first.
    const submitted = ignoreFailure(form.submit());
    await settled();
    expect(alert.config).toMatchObject({ state: true, title: '上一次发送可能已受理' });
    answer();
    await submitted;
    counts.push(sent(create).length);
  }
  // After the confirmed send, the next one completes without a dialog. The counts are 1 after the
  // double tap, still 1 after cancelling, 2 after confirming and 3 now. Just 2 packets were added,
  // because the first request failed.
  await form.submit();
  expect([...counts, sent(create).length, packetsOf(world).length - before]).toEqual([1, 1, 2, 3, 2]);
});
