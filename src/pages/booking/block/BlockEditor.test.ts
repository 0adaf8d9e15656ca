import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { getApi } from 'kovan-util/api';
import { setClock } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { assembleStores } from '@/app/stores';
import { type BlockBookingRecord, blockService } from '@/stores/booking/blockService';
import { memberCards } from '../../../../sandbox/data/members';
import {
  currentToast,
  settled,
  showScreens,
  signInAs,
  useSandbox,
  waitUntil,
} from '../../../../sandbox/testing';
import { BlockEditor } from './BlockEditor';
import { BlockSaving } from './BlockSaving';
import { timesOf } from './form';

const sandbox = useSandbox();
assembleStores();
const { alert, cart, nav, payDialog, stadium } = rootStore;
const [add, edit, del, price, lookup] = ['add', 'edit', 'del', 'test-add', 'vip-card'].map(
  (name) => `stadium-block/${name}`,
);
const clash = 'stadium-ground-block/select-block';
const sentParams = (path: string) =>
  sandbox()
    .sent(path)
    .map(({ params }) => params);

/** Four Wednesdays across New Year, two hours each, at 40 yuan an hour. */
const period = {
  grounds: [10105],
  weeks: [3],
  hour_from: '08:00',
  hour_end: '10:00',
  date_from: '2024-12-18',
  date_end: '2025-01-08',
};
/** Evening hours that clash with existing orders in the first week. */
const evenings = { grounds: [10103, 10104, 10105], hour_from: '18:00', hour_end: '22:00' };

let editor: BlockEditor;
let saving: BlockSaving;
const leave = jest.fn();
const navigateMock = jest.spyOn(nav, 'navigate').mockImplementation(() => {});

function close() {
  editor?.close();
  saving?.close();
}

async function open(record?: BlockBookingRecord) {
  close();
  editor = new BlockEditor(record);
  saving = new BlockSaving(editor, leave);
  editor.open();
  saving.open();
  await settled();
}

async function choosePeriod(change: object = {}) {
  editor.setPeriod({ ...period, ...change });
  await settled();
}

const cardOf = (id: number) => memberCards(sandbox().world).find((card) => card.id === id)!;
const loadBlocks = async () => (await blockService.getBlocks({ stadium_id: 101 })).data.data;

async function isFree(date: string) {
  const params = { stadium_id: 101, date, hour_start: 8, hour_last: 2 };
  const { data } = await getApi<any>('stadium-ground/list-for-time-block-b', params);
  return data[10105].can_be_ordered;
}

async function confirmDialog() {
  await waitUntil(() => alert.config.state);
  alert.tapConfirm();
  await settled();
}

beforeEach(async () => {
  setClock('2024-12-16 10:17:20');
  signInAs(sandbox());
  stadium.setInfo({ id: 101 });
  cart.timestamp = 0;
  leave.mockClear();
  await open();
});
afterEach(close);

describe('the price and the clash check', () => {
  it('are requested once the period is complete, and again only if a change affects them', async () => {
    await choosePeriod({ date_end: '' });
    expect([sentParams(price), sentParams(clash)]).toEqual([[], []]);
    await choosePeriod();
    expect([editor.price.fen, currentToast()]).toEqual([32000, undefined]);
    editor.setAttr('is_exclude')(1);
    editor.setAttr('customer')('工会');
    editor.setAttr('mobile')('139');
    editor.setAttr('mobile')('139 1001 0009');
    await waitUntil(() => editor.priceState === 'current');
    editor.setAttr('remark')('月结');
    await settled();
    expect(editor.price.fen).toBe(24000);
    expect(sentParams(clash)).toMatchObject([{ ground_ids: ['10105'], block_week_days: ['3'] }]);
    expect(sentParams(price).every(({ remark }) => !remark)).toBe(true);
  });

  it('are requested again after a change made meanwhile, and the outdated responses are ignored', async () => {
    const releases = [price, clash].map(sandbox().holdReplies);
    await choosePeriod(evenings);
    await choosePeriod({ hour_end: '11:00' });
    await choosePeriod({ hour_end: '09:00' });
    expect([sentParams(price).length, sentParams(clash).length, editor.isPriceLoading]).toEqual([1, 1, true]);
    for (const release of releases) release();
    await settled();
    expect([sentParams(price).length, sentParams(clash).length]).toEqual([2, 2]);
    expect([editor.price.fen, editor.priceState, currentToast()]).toEqual([16000, 'current', undefined]);
    expect(editor.isPriceLoading).toBe(false);
    await choosePeriod(evenings);
    expect(currentToast()).toMatch(/^12月18日 .*已有订单$/);
  });

  it('keep the old price after a failed request, but mark it as failed', async () => {
    await choosePeriod();
    sandbox().reply(price, { code: 500 }, { code: 200, data: 16000 });
    await choosePeriod({ hour_end: '09:00' });
    expect([editor.price.fen, editor.priceState, currentToast()]).toEqual([32000, 'failed', undefined]);
    editor.reloadPrice();
    await settled();
    expect([editor.price.fen, editor.priceState]).toEqual([16000, 'current']);
  });

  it('show no error when the server refuses a price: saving will show the reason', async () => {
    await choosePeriod();
    sandbox().reply(price, { code: 400, message: '该会员卡在所选时段不可用' });
    await choosePeriod({ hour_end: '09:00' });
    expect([editor.price.fen, editor.priceState, editor.hasCurrentPrice, currentToast()]).toEqual([
      32000,
      'refused',
      false,
      undefined,
    ]);
  });

  it('request a new price when a card is chosen, and when a change of the phone number removes that card', async () => {
    editor.setAttr('mobile')('139 1001 0011');
    await choosePeriod();
    editor.card.pick();
    (navigateMock.mock.lastCall![1] as any).doBack({ id: 6006, balance: 200000 });
    await settled();
    expect(editor.price.fen).toBe(27200);
    editor.setAttr('mobile')('139 1001 001');
    editor.setAttr('mobile')('139 1001 0002');
    await settled();
    expect([editor.fields.card_id, editor.price.fen]).toEqual([0, 32000]);
  });
});

test('warns that a newly chosen card lacks the balance, but not about the card that already pays', async () => {
  editor.setAttr('mobile')('139 1001 0001');
  await choosePeriod();
  const warnings = [];
  for (const balance of [32000, 31999, 0]) {
    editor.card.chosen = { ...editor.card.chosen, id: 6001, balance };
    await settled();
    warnings.push(editor.cardWarning);
  }
  expect(warnings).toEqual([undefined, '会员卡余额不足', '会员卡余额不足']);
  await open((await loadBlocks())[1]);
  editor.card.chosen = { ...editor.card.chosen, balance: 0 };
  expect([editor.fields.card_id, editor.hasCurrentPrice, editor.cardWarning]).toEqual([
    6004,
    true,
    undefined,
  ]);
});

it.each([
  ['no card, though the manager who created it has one', 0, { id: 6004, balance: 300_000, count: 1 }],
  ['its card, though the card lookup no longer finds one', 6004, null],
])('after a change of its remark, a block without a phone number still has %s', async (_, card_id, data) => {
  const block = { ...(await loadBlocks())[1]!, mobile: '', card_id };
  sandbox().reply('stadium-block/list', () => ({ data: [block], total: 1 }));
  sandbox().reply(lookup, { code: 200, data });
  sandbox().reply(edit, { code: 200 });
  await open(block);
  editor.setAttr('remark')('自带球');
  await saving.save();
  expect(sentParams(edit)).toMatchObject([{ remark: '自带球', card_id: String(card_id) }]);
});

describe('a price increase while a card is chosen', () => {
  const raisePrices = () => {
    for (const one of sandbox().world.prices) one.price *= 2;
  };

  it('is shown before the card is charged', async () => {
    editor.setAttr('mobile')('139 1001 0001');
    await choosePeriod();
    editor.card.chosen = { ...editor.card.chosen, id: 6001 };
    await settled();
    raisePrices();
    await saving.save();
    expect([currentToast(), sentParams(add), editor.price.fen]).toEqual([
      '价格已更新，请核对后再提交',
      [],
      64000,
    ]);
    await saving.save();
    expect([currentToast(), cardOf(6001).balance]).toEqual(['保存成功', 88000 - 64000]);
  });

  it('charges nothing if only the remark has changed', async () => {
    await open((await loadBlocks())[1]);
    raisePrices();
    editor.setAttr('remark')('自带球');
    const { balance } = cardOf(6004);
    await saving.save();
    expect([currentToast(), cardOf(6004).balance]).toEqual(['保存成功', balance]);
  });
});

describe('an existing block', () => {
  it.each([
    ['finds the same card', undefined],
    ['fails', { code: 500 }],
    ['finds no card', { code: 200, data: { count: 0 } }],
    ['finds another card', { code: 200, data: { id: 6005, balance: 99900, expired: '永久有效', count: 2 } }],
  ])('keeps its card and price when the card lookup %s', async (_, reply) => {
    if (reply) sandbox().reply(lookup, reply);
    const record = (await loadBlocks())[1];
    await open(record);
    expect([sentParams(price), sentParams(clash), saving.isChanged]).toEqual([[], [], false]);
    expect(editor.price.fen).toBe(record.block_cost);
    editor.setAttr('remark')('自带球');
    await saving.save();
    expect(sentParams(edit)).toMatchObject([{ id: '302', card_id: '6004', is_confirm: '0' }]);
    expect((await loadBlocks())[1]).toEqual({ ...record, remark: '自带球' });
    expect([currentToast(), leave.mock.calls.length]).toEqual(['保存成功', 1]);
  });

  it('stays without a card if it was paid another way', async () => {
    const [record] = await loadBlocks();
    expect(Number(record.card_id)).toBe(0);
    sandbox().reply(lookup, { code: 200, data: { id: 6005, balance: 99900, expired: '永久有效', count: 1 } });
    await open(record);
    expect([saving.isChanged, editor.card.chosen.count]).toEqual([false, 1]);
    editor.setAttr('remark')('自带球');
    await saving.save();
    expect(sentParams(edit)).toMatchObject([{ id: String(record.id), card_id: '0' }]);
  });

  it('is not deleted if the manager declines the confirmation', async () => {
    await open((await loadBlocks())[0]);
    const removing = saving.remove();
    await waitUntil(() => alert.config.state);
    alert.tapCancel();
    await removing;
    expect([sentParams(del), leave.mock.calls.length]).toEqual([[], 0]);
  });

  it('shows the reason and stays open when it cannot be deleted', async () => {
    await open((await loadBlocks())[0]);
    sandbox().reply(del, { code: 400, message: '包场正在进行' });
    await Promise.all([ignoreFailure(saving.remove()), confirmDialog()]);
    await waitUntil(() => alert.config.state);
    expect(alert.config).toMatchObject({ title: '提示', contentText: '包场正在进行', alertText: '我知道了' });
    expect(leave).not.toHaveBeenCalled();
  });
});

describe('a block that a colleague changes while the form is open', () => {
  const hours = (start: number, end: number) => ({ block_clock_start: start, block_clock_end: end });

  /**
   * Edits the block as a colleague on another phone would. Returns the number of edit requests sent so far.
   */
  async function editAsColleague(change: object) {
    const { id } = editor.record!;
    await blockService.postEdit({ ...editor.fields, ...change, id, is_confirm: 1 });
    return sentParams(edit).length;
  }

  beforeEach(async () => open((await loadBlocks())[1]));

  it('keeps the court and the hours that the colleague chose', async () => {
    await editAsColleague({ grounds: '10109', ...hours(6, 9) });
    const [, moved] = await loadBlocks();
    editor.setAttr('remark')('自带球');
    await saving.save();
    expect((await loadBlocks())[1]).toEqual({ ...moved, remark: '自带球' });
    expect([currentToast(), leave.mock.calls.length]).toEqual(['保存成功', 1]);
  });

  it('is saved only after its new price has been shown', async () => {
    const before = await editAsColleague({ is_exclude: 1 });
    editor.setPeriod({ hour_end: '07:00' });
    await settled();
    await saving.save();
    await waitUntil(() => alert.config.state);
    expect([sentParams(edit).length, alert.config.title]).toEqual([before, '包场刚刚有改动']);
    await confirmDialog();
    await waitUntil(() => editor.priceState === 'current');
    await saving.save();
    expect(sentParams(edit).at(-1)).toMatchObject({ is_exclude: '1', block_clock_end: '7' });
  });

  it.each([
    ['the one on the server', () => alert.tapCancel(), '10109', '08'],
    ['the one in the form', () => alert.tapConfirm(), '10110', '07'],
  ])(
    'takes its court and hours from one of the two versions, never a mix: %s',
    async (_, chooseVersion, ground, end) => {
      await editAsColleague({ grounds: '10109' });
      editor.setPeriod({ hour_end: '07:00' });
      await settled();
      saving.save();
      await waitUntil(() => alert.config.state);
      expect(alert.config.contentText).toMatch(/^现在是\n包场信息：每周六、日 06:00-08:00 9号片场 /);
      chooseVersion();
      await settled();
      if (alert.config.state) await confirmDialog();
      expect([String(editor.data.grounds), editor.data.hour_end]).toEqual([ground, `${end}:00`]);
      if (!leave.mock.calls.length) await saving.save();
      expect((await loadBlocks())[1]).toMatchObject({
        block_ground_list: [Number(ground)],
        clock_desc: `06:00-${end}:00`,
      });
    },
  );

  it('is paid with the card that the colleague chose', async () => {
    const { fields } = editor;
    const hour = { ...timesOf({ ...editor.data, ...period, date_end: '2024-12-18', hour_end: '09:00' }) };
    const terms = { ...fields, ...hour, mobile: '13910010001', weeks: '3', grounds: '10105' };
    await blockService.postAdd({ ...terms, id: 0, card_id: 6001, is_confirm: 0 });
    await open((await loadBlocks())[0]);
    await editAsColleague({ card_id: 6002 });
    editor.setAttr('remark')('自带球');
    await saving.save();
    await confirmDialog();
    expect([editor.card.chosen.id, editor.priceState]).toEqual([6002, 'current']);
    await saving.save();
    expect((await loadBlocks())[0]).toMatchObject({ card_id: 6002, remark: '自带球' });
  });

  it('keeps a remark that the colleague adds while a clash is being confirmed', async () => {
    await choosePeriod(evenings);
    await saving.save();
    await waitUntil(() => alert.config.state);
    await blockService.postEdit({ ...editor.known, id: editor.id, remark: '自带球', is_confirm: 0 });
    await confirmDialog();
    expect(sentParams(edit).at(-1)).toMatchObject({ is_confirm: '1', remark: '自带球' });
    expect((await loadBlocks())[1]).toMatchObject({ remark: '自带球', clock_desc: '18:00-22:00' });
  });

  it.each([
    ['the colleague has cancelled it', () => blockService.postDelete(editor.id), '该包场已取消'],
    [
      'it cannot be reloaded',
      () => sandbox().reply('stadium-block/list', { code: 400, message: '服务器维护中' }),
      '服务器维护中',
    ],
  ])('is not saved if %s, and a dialog says why', async (_, change, text) => {
    await change();
    editor.setAttr('remark')('自带球');
    await saving.save();
    await waitUntil(() => alert.config.state);
    expect([sentParams(edit), alert.config.contentText, leave.mock.calls.length]).toEqual([[], text, 0]);
  });
});

describe('a save whose response is lost', () => {
  beforeEach(() => choosePeriod({ weeks: [3, 5] }));

  async function payByCard() {
    editor.setAttr('mobile')('139 1001 0001');
    await waitUntil(() => editor.card.state === 'known');
    editor.card.chosen = { ...editor.card.chosen, id: 6001 };
  }

  it('counts as successful if a card has paid', async () => {
    await payByCard();
    const before = (await loadBlocks()).length;
    sandbox().loseReply(add);
    await saving.save();
    expect([currentToast(), leave.mock.calls.length, (await loadBlocks()).length]).toEqual([
      '保存成功',
      1,
      before + 1,
    ]);
  });

  describe('when the block list could not be loaded either', () => {
    const card = () => cardOf(6001);
    let full: number;

    beforeEach(async () => {
      await payByCard();
      full = card().balance;
      sandbox().loseReply(add);
      sandbox().reply('stadium-block/list', new TypeError('offline'));
      await saving.save();
      expect([currentToast(), card().balance < full]).toEqual(['未收到结果，可能已提交', true]);
      sandbox().reply('stadium-block/list');
      sandbox().reply(price, { code: 400, message: '会员卡余额不足' });
    });
    afterEach(() => expect(sentParams(add)).toHaveLength(1));

    it('succeeds on the next try, though the card could not pay a second time', async () => {
      await saving.save();
      expect([leave.mock.calls.length, card().balance < full, sentParams(edit)]).toEqual([1, true, []]);
    });

    it('asks for payment if the card is removed before the next try', async () => {
      editor.card.chosen = { ...editor.card.chosen, id: 0 };
      await saving.save();
      expect([leave.mock.calls.length, card().balance, payDialog.visible]).toEqual([0, full, true]);
    });

    it('reports too low a balance if another card is chosen for the next try', async () => {
      editor.card.chosen = { ...editor.card.chosen, id: 6002 };
      await saving.save();
      await waitUntil(() => alert.config.state);
      expect([alert.config.contentText, card().balance < full]).toEqual(['会员卡余额不足', true]);
    });
  });

  it('still asks for payment', async () => {
    sandbox().loseReply(add);
    await saving.save();
    expect([sentParams(add).length, sentParams(edit), payDialog.visible]).toMatchObject([
      1,
      [{ id: String(editor.id) }],
      true,
    ]);
  });

  it("doesn't take a colleague's block for its own", async () => {
    const [other] = await loadBlocks();
    await open({ ...other, id: 0, customer: '老街坊' });
    sandbox().reply(add, new TypeError('offline'));
    await saving.save();
    expect([currentToast(), sentParams(edit), leave.mock.calls.length]).toEqual([
      '未收到结果，可能已提交',
      [],
      0,
    ]);
  });

  it('asks before another block is saved', async () => {
    sandbox().loseReply(add);
    sandbox().reply('stadium-block/list', new TypeError('offline'));
    await saving.save();
    expect(currentToast()).toBe('未收到结果，可能已提交');
    await choosePeriod({ grounds: [10104] });
    saving.save();
    await waitUntil(() => alert.config.state);
    expect(alert.config.title).toBe('上一次包场可能已受理');
    alert.tapCancel();
    await settled();
    expect([sentParams(add).length, leave.mock.calls.length, saving.isSaving]).toEqual([1, 0, false]);
  });
});

describe('a clash', () => {
  it('is confirmed with a single request, and the block can be saved again if that fails', async () => {
    await choosePeriod(evenings);
    await Promise.all([saving.save(), saving.save()]);
    sandbox().reply(add, { code: 400, message: '场地刚被订走' }, { code: 200 });
    const release = sandbox().holdReplies(add);
    await confirmDialog();
    await saving.save();
    release();
    await waitUntil(() => alert.config.state);
    expect(sentParams(add)).toEqual([sentParams(add)[0], { ...sentParams(add)[0], is_confirm: '1' }]);
    expect(alert.config).toMatchObject({ title: '包场冲突', contentText: '场地刚被订走' });
    await saving.save();
    expect([sentParams(add)[2].is_confirm, currentToast()]).toEqual(['0', '保存成功']);
  });

  it.each([
    [1, () => alert.tapCancel()],
    [0, () => alert.tapAlert()],
  ])('sends nothing more if its dialog of mode %s is dismissed', async (mode, dismiss) => {
    sandbox().reply(add, { code: 302, data: { mode, content: '已有订单' } });
    await choosePeriod();
    await saving.save();
    await waitUntil(() => alert.config.state);
    dismiss();
    await settled();
    expect([sentParams(add).length, saving.isSaving, leave.mock.calls.length]).toEqual([1, false, 0]);
  });
});

it('cancels a new block if the screen was closed before payment was requested', async () => {
  await choosePeriod();
  const release = sandbox().holdReplies(add);
  const saved = saving.save();
  await settled();
  close();
  release();
  await saved;
  await settled();
  expect([currentToast(), payDialog.visible, await isFree('2025-01-08')]).toEqual([
    '包场未支付，已取消',
    false,
    true,
  ]);
});

it('edits the block instead of adding another if it was saved while another screen was on top', async () => {
  showScreens('form');
  await choosePeriod();
  const release = sandbox().holdReplies(add);
  const saved = saving.save();
  await settled();
  showScreens('form', 'message');
  release();
  await saved;
  showScreens('form');
  await choosePeriod({ hour_from: '10:00', hour_end: '12:00' });
  await saving.save();
  expect([sentParams(add).length, sentParams(edit).length, payDialog.visible]).toEqual([1, 1, true]);
});

it('cancels an unpaid block even while the previous one is still being cancelled', async () => {
  const release = sandbox().holdReplies(del);
  for (const change of [{ grounds: [10104] }, {}]) {
    await open();
    await choosePeriod(change);
    await saving.save();
  }
  close();
  release();
  await settled();
  expect(await isFree('2025-01-08')).toBe(true);
});

it.each([
  ['how much is still owed', undefined, '改动已保存，还有¥320.00未支付'],
  ['that the outcome is unknown if WeChat may have the money', 'fail', '未收到结果，可能已提交'],
] as const)('leaving a changed block unpaid shows %s', async (_, outcome, text) => {
  async function pay(how: 'succeed' | 'fail') {
    cart.timestamp = 0;
    simulation.answer('wechat.pay', how);
    payDialog.done();
    await settled();
  }
  await choosePeriod();
  await saving.save();
  await pay('succeed');
  await open((await loadBlocks())[0]);
  await choosePeriod({ hour_end: '12:00' });
  await saving.save();
  if (outcome) await pay(outcome);
  close();
  await settled();
  expect(currentToast()).toBe(text);
});

it('reloads the list on the previous screen once after a save and once after a deletion', async () => {
  // Lets the reload that the previous test requested finish first.
  await delay(150);
  const restart = jest.fn(async () => true);
  rootStore.stadiumBookingWhole.setListRef({ restart });
  await open((await loadBlocks())[0]);
  for (const [times, change] of [saving.save, saving.remove].entries()) {
    const changed = change.call(saving);
    if (times) await confirmDialog();
    await changed;
    await delay(150);
    expect(restart).toHaveBeenCalledTimes(times + 1);
    await open((await loadBlocks())[0]);
  }
});

describe('a payment', () => {
  beforeEach(async () => {
    await choosePeriod();
    await saving.save();
  });

  async function pay(outcome: 'succeed' | 'cancel' | 'fail') {
    simulation.answer('wechat.pay', outcome);
    payDialog.done();
    await settled();
  }

  it('is made once despite a double tap, and the courts stay booked into the next year', async () => {
    expect([payDialog.visible, payDialog.fee]).toEqual([true, 32000]);
    payDialog.done();
    await pay('succeed');
    expect(simulation.callsOf('wechat.pay')).toMatchObject([[{ real_cost: 32000 }]]);
    expect([sentParams(del), currentToast(), payDialog.visible]).toEqual([[], '保存成功', false]);
    expect(await Promise.all(['2025-01-08', '2025-01-15'].map(isFree))).toEqual([false, true]);
  });

  it('that may have succeeded keeps the block', async () => {
    await pay('fail');
    expect([sentParams(del), leave.mock.calls.length, payDialog.visible]).toEqual([[], 0, true]);
    expect(await isFree('2025-01-08')).toBe(false);
  });

  it('asks first if the previous one may have succeeded, and then keeps the block even if cancelled', async () => {
    await pay('fail');
    cart.timestamp = 0;
    payDialog.done();
    await waitUntil(() => alert.config.state);
    expect([alert.config.title, simulation.callsOf('wechat.pay').length]).toEqual([
      '上一次支付可能已受理',
      1,
    ]);
    simulation.answer('wechat.pay', 'cancel');
    alert.tapConfirm();
    await settled();
    expect([simulation.callsOf('wechat.pay').length, sentParams(del), leave.mock.calls.length]).toEqual([
      2,
      [],
      0,
    ]);
  });

  it('that is cancelled cancels the block too', async () => {
    await pay('cancel');
    expect(sentParams(del)).toMatchObject([{ id: String(editor.id), cancel: '1' }]);
    expect([currentToast(), payDialog.visible, leave.mock.calls.length]).toEqual(['保存失败', false, 1]);
    expect(await isFree('2025-01-08')).toBe(true);
  });

  it.each([
    ['the response to the cancellation is lost', () => sandbox().loseReply(del), '保存失败'],
    [
      'it is unclear whether the cancellation arrived',
      () => sandbox().reply(del, new TypeError('offline')),
      '未收到结果，可能已提交',
    ],
  ])('ends when the block is cancelled, even if %s', async (_, failCancellation, text) => {
    failCancellation();
    await pay('cancel');
    expect([currentToast(), payDialog.visible, leave.mock.calls.length]).toEqual([text, false, 1]);
  });

  it('that is postponed cancels the block when the screen is closed', async () => {
    payDialog.hide();
    close();
    await settled();
    expect([currentToast(), await isFree('2025-01-08')]).toEqual(['包场未支付，已取消', true]);
  });

  it('that may have succeeded keeps the courts when the screen is closed', async () => {
    await pay('fail');
    close();
    await settled();
    expect([sentParams(del), await isFree('2025-01-08')]).toEqual([[], false]);
  });

  it('stays open if the block cannot be cancelled', async () => {
    sandbox().reply(del, { code: 400, message: '请稍后再试' });
    await pay('cancel');
    expect([currentToast(), payDialog.visible, leave.mock.calls.length]).toEqual(['请稍后再试', true, 0]);
  });

  it('that was postponed is requested again, also after a change to the same block', async () => {
    payDialog.hide();
    await saving.save();
    expect([sentParams(add).length, sentParams(edit).length, payDialog.visible]).toEqual([1, 0, true]);
    payDialog.hide();
    await choosePeriod({ hour_end: '09:00' });
    await saving.save();
    expect(sentParams(edit)).toMatchObject([{ id: String(editor.id) }]);
    expect([sentParams(add).length, payDialog.visible, payDialog.fee]).toEqual([1, true, 16000]);
  });

  it.each([
    [
      'a change to the block has been refused',
      async () => {
        await choosePeriod(evenings);
        await saving.save();
        alert.tapCancel();
        close();
      },
    ],
    [
      'a change to the block is still being saved',
      async () => {
        await choosePeriod({ hour_end: '09:00' });
        const release = sandbox().holdReplies(edit);
        const saved = saving.save();
        await settled();
        close();
        release();
        await saved;
      },
    ],
    [
      'a change to the block is refused only afterwards',
      async () => {
        await choosePeriod(evenings);
        const release = sandbox().holdReplies(edit);
        const saved = saving.save();
        await settled();
        close();
        release();
        await saved;
      },
    ],
  ])('that was postponed frees the courts when the screen is closed and %s', async (_, leaveScreen) => {
    payDialog.hide();
    await leaveScreen();
    await settled();
    expect(await isFree('2025-01-08')).toBe(true);
  });

  it('is not requested after the screen was closed', async () => {
    payDialog.hide();
    await choosePeriod({ hour_end: '09:00' });
    const saved = saving.save();
    close();
    await saved;
    expect(payDialog.visible).toBe(false);
  });
});
