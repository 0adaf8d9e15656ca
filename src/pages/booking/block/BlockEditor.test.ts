import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { getApi } from 'kovan-util/api';
import { setClock } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { assembleStores } from '@/app/stores';
import { type BlockBookingRecord, blockService } from '@/stores/booking/blockService';
import { memberCards } from '../../../../sandbox/data/members';
import { settled, showScreens, signedIn, told, until, useSandbox } from '../../../../sandbox/testing';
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
const sent = (path: string) =>
  sandbox()
    .sent(path)
    .map(({ params }) => params);

/** Four Wednesdays over the end of the year, at 40 yuan an hour. */
const period = {
  grounds: [10105],
  weeks: [3],
  hour_from: '08:00',
  hour_end: '10:00',
  date_from: '2024-12-18',
  date_end: '2025-01-08',
};
/** Others play on these evenings in the first week. */
const evenings = { grounds: [10103, 10104, 10105], hour_from: '18:00', hour_end: '22:00' };

let editor: BlockEditor;
let saving: BlockSaving;
const leave = jest.fn();
const opened = jest.spyOn(nav, 'navigate').mockImplementation(() => {});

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

async function choose(change: object = {}) {
  editor.setPeriod({ ...period, ...change });
  await settled();
}

const cardOf = (id: number) => memberCards(sandbox().world).find((card) => card.id === id)!;
const listed = async () => (await blockService.getBlocks({ stadium_id: 101 })).data.data;

async function isFree(date: string) {
  const asked = { stadium_id: 101, date, hour_start: 8, hour_last: 2 };
  const { data } = await getApi<any>('stadium-ground/list-for-time-block-b', asked);
  return data[10105].can_be_ordered;
}

async function confirmDialog() {
  await until(() => alert.config.state);
  alert.tapConfirm();
  await settled();
}

beforeEach(async () => {
  setClock('2024-12-16 10:17:20');
  signedIn(sandbox());
  stadium.setInfo({ id: 101 });
  cart.timestamp = 0;
  leave.mockClear();
  await open();
});
afterEach(close);

describe('price and clashes', () => {
  it('are asked for a whole period; holidays count for the price, words for neither', async () => {
    await choose({ date_end: '' });
    expect([sent(price), sent(clash)]).toEqual([[], []]);
    await choose();
    expect([editor.price.fen, told()]).toEqual([32000, undefined]);
    editor.setAttr('is_exclude')(1);
    editor.setAttr('customer')('工会');
    editor.setAttr('mobile')('139');
    editor.setAttr('mobile')('139 1001 0009');
    await until(() => editor.priceState === 'current');
    editor.setAttr('remark')('月结');
    await settled();
    expect(editor.price.fen).toBe(24000);
    expect(sent(clash)).toMatchObject([{ ground_ids: ['10105'], block_week_days: ['3'] }]);
    expect(sent(price).every(({ remark }) => !remark)).toBe(true);
  });

  it('follow what was changed while they were asked, and drop the late answers', async () => {
    const releases = [price, clash].map(sandbox().hold);
    await choose(evenings);
    await choose({ hour_end: '11:00' });
    await choose({ hour_end: '09:00' });
    expect([sent(price).length, sent(clash).length, editor.isPricing]).toEqual([1, 1, true]);
    for (const release of releases) release();
    await settled();
    expect([sent(price).length, sent(clash).length]).toEqual([2, 2]);
    expect([editor.price.fen, editor.priceState, told()]).toEqual([16000, 'current', undefined]);
    expect(editor.isPricing).toBe(false);
    await choose(evenings);
    expect(told()).toMatch(/^12月18日 .*已有订单$/);
  });

  it('keeps the old price after a failure, but not as that of the form', async () => {
    await choose();
    sandbox().reply(price, { code: 500 }, { code: 200, data: 16000 });
    await choose({ hour_end: '09:00' });
    expect([editor.price.fen, editor.priceState, told()]).toEqual([32000, 'failed', undefined]);
    editor.priceAgain();
    await settled();
    expect([editor.price.fen, editor.priceState]).toEqual([16000, 'current']);
  });

  it('leaves it to the save to tell why no price is named', async () => {
    await choose();
    sandbox().reply(price, { code: 400, message: '该会员卡在所选时段不可用' });
    await choose({ hour_end: '09:00' });
    expect([editor.price.fen, editor.priceState, editor.isPriced, told()]).toEqual([
      32000,
      'refused',
      false,
      undefined,
    ]);
  });

  it('prices again when a card is chosen, and when another number takes it', async () => {
    editor.setAttr('mobile')('139 1001 0011');
    await choose();
    editor.card.pick();
    (opened.mock.lastCall![1] as any).doBack({ id: 6006, balance: 200000 });
    await settled();
    expect(editor.price.fen).toBe(27200);
    editor.setAttr('mobile')('139 1001 001');
    editor.setAttr('mobile')('139 1001 0002');
    await settled();
    expect([editor.fields.card_id, editor.price.fen]).toEqual([0, 32000]);
  });
});

test('a new card that has too little is named before anything is saved, one that pays already is not', async () => {
  editor.setAttr('mobile')('139 1001 0001');
  await choose();
  const shown = [];
  for (const balance of [32000, 31999, 0]) {
    editor.card.held = { ...editor.card.held, id: 6001, balance };
    await settled();
    shown.push(editor.cardRefusal);
  }
  expect(shown).toEqual([undefined, '会员卡余额不足', '会员卡余额不足']);
  await open((await listed())[1]);
  editor.card.held = { ...editor.card.held, balance: 0 };
  expect([editor.fields.card_id, editor.isPriced, editor.cardRefusal]).toEqual([6004, true, undefined]);
});

it.each([
  ['no card, though its maker has one', 0, { id: 6004, balance: 300_000, count: 1 }],
  ['its card, though the servers name none by now', 6004, null],
])('a new remark leaves a block without a number %s', async (_, card_id, data) => {
  const block = { ...(await listed())[1]!, mobile: '', card_id };
  sandbox().reply('stadium-block/list', () => ({ data: [block], total: 1 }));
  sandbox().reply(lookup, { code: 200, data });
  sandbox().reply(edit, { code: 200 });
  await open(block);
  editor.setAttr('remark')('自带球');
  await saving.save();
  expect(sent(edit)).toMatchObject([{ remark: '自带球', card_id: String(card_id) }]);
});

describe('a price that is raised while a card is to pay it', () => {
  const raise = () => {
    for (const one of sandbox().world.prices) one.price *= 2;
  };

  it('shows before it is paid', async () => {
    editor.setAttr('mobile')('139 1001 0001');
    await choose();
    editor.card.held = { ...editor.card.held, id: 6001 };
    await settled();
    raise();
    await saving.save();
    expect([told(), sent(add), editor.price.fen]).toEqual(['价格已更新，请核对后再提交', [], 64000]);
    await saving.save();
    expect([told(), cardOf(6001).balance]).toEqual(['保存成功', 88000 - 64000]);
  });

  it('is none of a block of which only the remark is changed', async () => {
    await open((await listed())[1]);
    raise();
    editor.setAttr('remark')('自带球');
    const { balance } = cardOf(6004);
    await saving.save();
    expect([told(), cardOf(6004).balance]).toEqual(['保存成功', balance]);
  });
});

describe('a block that exists', () => {
  it.each([
    ['names its card', undefined],
    ['fails', { code: 500 }],
    ['names none', { code: 200, data: { count: 0 } }],
    ['names another', { code: 200, data: { id: 6005, balance: 99900, expired: '永久有效', count: 2 } }],
  ])('keeps its card and price, also when the lookup %s', async (_, answer) => {
    if (answer) sandbox().reply(lookup, answer);
    const record = (await listed())[1];
    await open(record);
    expect([sent(price), sent(clash), saving.isChanged]).toEqual([[], [], false]);
    expect(editor.price.fen).toBe(record.block_cost);
    editor.setAttr('remark')('自带球');
    await saving.save();
    expect(sent(edit)).toMatchObject([{ id: '302', card_id: '6004', is_confirm: '0' }]);
    expect((await listed())[1]).toEqual({ ...record, remark: '自带球' });
    expect([told(), leave.mock.calls.length]).toEqual(['保存成功', 1]);
  });

  it('is charged to no card when it was paid otherwise', async () => {
    const [record] = await listed();
    expect(Number(record.card_id)).toBe(0);
    sandbox().reply(lookup, { code: 200, data: { id: 6005, balance: 99900, expired: '永久有效', count: 1 } });
    await open(record);
    expect([saving.isChanged, editor.card.held.count]).toEqual([false, 1]);
    editor.setAttr('remark')('自带球');
    await saving.save();
    expect(sent(edit)).toMatchObject([{ id: String(record.id), card_id: '0' }]);
  });

  it('stays when it cannot be deleted', async () => {
    await open((await listed())[0]);
    sandbox().reply(del, { code: 400, message: '包场正在进行' });
    await Promise.all([quietly(saving.remove()), confirmDialog()]);
    await until(() => alert.config.state);
    expect(alert.config).toMatchObject({ title: '提示', contentText: '包场正在进行', alertText: '我知道了' });
    expect(leave).not.toHaveBeenCalled();
  });
});

describe('a block that a colleague changes meanwhile', () => {
  const hours = (start: number, end: number) => ({ block_clock_start: start, block_clock_end: end });

  /** He does it at his own phone, past this form. */
  async function colleague(change: object) {
    const { id } = editor.record!;
    await blockService.postEdit({ ...editor.fields, ...change, id, is_confirm: 1 });
    return sent(edit).length;
  }

  beforeEach(async () => open((await listed())[1]));

  it('stays where he has moved it', async () => {
    await colleague({ grounds: '10109', ...hours(6, 9) });
    const [, moved] = await listed();
    editor.setAttr('remark')('自带球');
    await saving.save();
    expect((await listed())[1]).toEqual({ ...moved, remark: '自带球' });
    expect([told(), leave.mock.calls.length]).toEqual(['保存成功', 1]);
  });

  it('is saved at a price that was seen before', async () => {
    const before = await colleague({ is_exclude: 1 });
    editor.setPeriod({ hour_end: '07:00' });
    await settled();
    await saving.save();
    await until(() => alert.config.state);
    expect([sent(edit).length, alert.config.title]).toEqual([before, '包场刚刚有改动']);
    await confirmDialog();
    await until(() => editor.priceState === 'current');
    await saving.save();
    expect(sent(edit).at(-1)).toMatchObject({ is_exclude: '1', block_clock_end: '7' });
  });

  it.each([
    ['his', () => alert.tapCancel(), '10109', '08'],
    ['mine', () => alert.tapConfirm(), '10110', '07'],
  ])('is never half his and half mine: %s', async (_, answer, ground, end) => {
    await colleague({ grounds: '10109' });
    editor.setPeriod({ hour_end: '07:00' });
    await settled();
    saving.save();
    await until(() => alert.config.state);
    expect(alert.config.contentText).toMatch(/^现在是\n包场信息：每周六、日 06:00-08:00 9号片场 /);
    answer();
    await settled();
    if (alert.config.state) await confirmDialog();
    expect([String(editor.data.grounds), editor.data.hour_end]).toEqual([ground, `${end}:00`]);
    if (!leave.mock.calls.length) await saving.save();
    expect((await listed())[1]).toMatchObject({
      block_ground_list: [Number(ground)],
      clock_desc: `06:00-${end}:00`,
    });
  });

  it('is paid by the card that he has chosen', async () => {
    const { fields } = editor;
    const hour = { ...timesOf({ ...editor.data, ...period, date_end: '2024-12-18', hour_end: '09:00' }) };
    const terms = { ...fields, ...hour, mobile: '13910010001', weeks: '3', grounds: '10105' };
    await blockService.postAdd({ ...terms, id: 0, card_id: 6001, is_confirm: 0 });
    await open((await listed())[0]);
    await colleague({ card_id: 6002 });
    editor.setAttr('remark')('自带球');
    await saving.save();
    await confirmDialog();
    expect([editor.card.held.id, editor.priceState]).toEqual([6002, 'current']);
    await saving.save();
    expect((await listed())[0]).toMatchObject({ card_id: 6002, remark: '自带球' });
  });

  it('keeps his remark while a clash of mine is confirmed', async () => {
    await choose(evenings);
    await saving.save();
    await until(() => alert.config.state);
    await blockService.postEdit({ ...editor.known, id: editor.id, remark: '自带球', is_confirm: 0 });
    await confirmDialog();
    expect(sent(edit).at(-1)).toMatchObject({ is_confirm: '1', remark: '自带球' });
    expect((await listed())[1]).toMatchObject({ remark: '自带球', clock_desc: '18:00-22:00' });
  });

  it.each([
    ['that he has cancelled', () => blockService.postDelete(editor.id), '该包场已取消'],
    [
      'that cannot be read',
      () => sandbox().reply('stadium-block/list', { code: 400, message: '服务器维护中' }),
      '服务器维护中',
    ],
  ])('%s is not saved, and he is told', async (_, change, text) => {
    await change();
    editor.setAttr('remark')('自带球');
    await saving.save();
    await until(() => alert.config.state);
    expect([sent(edit), alert.config.contentText, leave.mock.calls.length]).toEqual([[], text, 0]);
  });
});

describe('a save whose answer was lost', () => {
  beforeEach(() => choose({ weeks: [3, 5] }));

  async function payByCard() {
    editor.setAttr('mobile')('139 1001 0001');
    await until(() => editor.card.state === 'known');
    editor.card.held = { ...editor.card.held, id: 6001 };
  }

  it('is done when a card pays', async () => {
    await payByCard();
    const before = (await listed()).length;
    sandbox().lose(add);
    await saving.save();
    expect([told(), leave.mock.calls.length, (await listed()).length]).toEqual(['保存成功', 1, before + 1]);
  });

  describe('and that nobody could look for', () => {
    const card = () => cardOf(6001);
    let full: number;

    beforeEach(async () => {
      await payByCard();
      full = card().balance;
      sandbox().lose(add);
      sandbox().reply('stadium-block/list', new TypeError('offline'));
      await saving.save();
      expect([told(), card().balance < full]).toEqual(['未收到结果，可能已提交', true]);
      sandbox().reply('stadium-block/list');
      sandbox().reply(price, { code: 400, message: '会员卡余额不足' });
    });
    afterEach(() => expect(sent(add)).toHaveLength(1));

    it('is done, though the card that has paid could not pay twice', async () => {
      await saving.save();
      expect([leave.mock.calls.length, card().balance < full, sent(edit)]).toEqual([1, true, []]);
    });

    it('is paid as it shows by then', async () => {
      editor.card.held = { ...editor.card.held, id: 0 };
      await saving.save();
      expect([leave.mock.calls.length, card().balance, payDialog.visible]).toEqual([0, full, true]);
    });

    it('says what the next card lacks', async () => {
      editor.card.held = { ...editor.card.held, id: 6002 };
      await saving.save();
      await until(() => alert.config.state);
      expect([alert.config.contentText, card().balance < full]).toEqual(['会员卡余额不足', true]);
    });
  });

  it('still asks for its payment', async () => {
    sandbox().lose(add);
    await saving.save();
    expect([sent(add).length, sent(edit), payDialog.visible]).toMatchObject([
      1,
      [{ id: String(editor.id) }],
      true,
    ]);
  });

  it("doesn't take a colleague's block for its own", async () => {
    const [other] = await listed();
    await open({ ...other, id: 0, customer: '老街坊' });
    sandbox().reply(add, new TypeError('offline'));
    await saving.save();
    expect([told(), sent(edit), leave.mock.calls.length]).toEqual(['未收到结果，可能已提交', [], 0]);
  });

  it('is followed by a question before another block', async () => {
    sandbox().lose(add);
    sandbox().reply('stadium-block/list', new TypeError('offline'));
    await saving.save();
    expect(told()).toBe('未收到结果，可能已提交');
    await choose({ grounds: [10104] });
    saving.save();
    await until(() => alert.config.state);
    expect(alert.config.title).toBe('上一次包场可能已受理');
    alert.tapCancel();
    await settled();
    expect([sent(add).length, leave.mock.calls.length, saving.isSaving]).toEqual([1, 0, false]);
  });
});

describe('a clash', () => {
  it('is posted once when confirmed, and can be tried again when that post fails', async () => {
    await choose(evenings);
    await Promise.all([saving.save(), saving.save()]);
    sandbox().reply(add, { code: 400, message: '场地刚被订走' }, { code: 200 });
    const release = sandbox().hold(add);
    await confirmDialog();
    await saving.save();
    release();
    await until(() => alert.config.state);
    expect(sent(add)).toEqual([sent(add)[0], { ...sent(add)[0], is_confirm: '1' }]);
    expect(alert.config).toMatchObject({ title: '包场冲突', contentText: '场地刚被订走' });
    await saving.save();
    expect([sent(add)[2].is_confirm, told()]).toEqual(['0', '保存成功']);
  });

  it.each([
    [1, () => alert.tapCancel()],
    [0, () => alert.tapAlert()],
  ])('in a dialog of mode %s that is only closed sends nothing more', async (mode, answer) => {
    sandbox().reply(add, { code: 302, data: { mode, content: '已有订单' } });
    await choose();
    await saving.save();
    await until(() => alert.config.state);
    answer();
    await settled();
    expect([sent(add).length, saving.isSaving, leave.mock.calls.length]).toEqual([1, false, 0]);
  });
});

it('gives its courts back when it was left before it asked to be paid', async () => {
  await choose();
  const release = sandbox().hold(add);
  const saved = saving.save();
  await settled();
  close();
  release();
  await saved;
  await settled();
  expect([told(), payDialog.visible, await isFree('2025-01-08')]).toEqual([
    '包场未支付，已取消',
    false,
    true,
  ]);
});

it('is changed, not made twice, when it was saved behind a message and gets other hours', async () => {
  showScreens('form');
  await choose();
  const release = sandbox().hold(add);
  const saved = saving.save();
  await settled();
  showScreens('form', 'message');
  release();
  await saved;
  showScreens('form');
  await choose({ hour_from: '10:00', hour_end: '12:00' });
  await saving.save();
  expect([sent(add).length, sent(edit).length, payDialog.visible]).toEqual([1, 1, true]);
});

it('gives its courts back, though a slow line still holds up those of the one before', async () => {
  const release = sandbox().hold(del);
  for (const change of [{ grounds: [10104] }, {}]) {
    await open();
    await choose(change);
    await saving.save();
  }
  close();
  release();
  await settled();
  expect(await isFree('2025-01-08')).toBe(true);
});

it.each([
  ['what is owed', undefined, '改动已保存，还有¥320.00未支付'],
  ['no more than is known, where WeChat may have the money', 'fail', '未收到结果，可能已提交'],
] as const)('that was changed and is left unpaid tells %s', async (_, outcome, text) => {
  async function pay(how: 'succeed' | 'fail') {
    cart.timestamp = 0;
    simulation.answer('wechat.pay', how);
    payDialog.done();
    await settled();
  }
  await choose();
  await saving.save();
  await pay('succeed');
  await open((await listed())[0]);
  await choose({ hour_end: '12:00' });
  await saving.save();
  if (outcome) await pay(outcome);
  close();
  await settled();
  expect(told()).toBe(text);
});

it('is read again once by the list beneath, after a save and after a removal', async () => {
  // What the last change has asked for comes first.
  await delay(150);
  const restart = jest.fn(async () => true);
  rootStore.stadiumBookingWhole.setListRef({ restart });
  await open((await listed())[0]);
  for (const [times, change] of [saving.save, saving.remove].entries()) {
    const changed = change.call(saving);
    if (times) await confirmDialog();
    await changed;
    await delay(150);
    expect(restart).toHaveBeenCalledTimes(times + 1);
    await open((await listed())[0]);
  }
});

describe('a payment', () => {
  beforeEach(async () => {
    await choose();
    await saving.save();
  });

  async function pay(outcome: 'succeed' | 'cancel' | 'fail') {
    simulation.answer('wechat.pay', outcome);
    payDialog.done();
    await settled();
  }

  it('is not taken back by a second tap, and the block holds its ground into the next year', async () => {
    expect([payDialog.visible, payDialog.fee]).toEqual([true, 32000]);
    payDialog.done();
    await pay('succeed');
    expect(simulation.callsOf('wechat.pay')).toMatchObject([[{ real_cost: 32000 }]]);
    expect([sent(del), told(), payDialog.visible]).toEqual([[], '保存成功', false]);
    expect(await Promise.all(['2025-01-08', '2025-01-15'].map(isFree))).toEqual([false, true]);
  });

  it('that may have gone through keeps the block', async () => {
    await pay('fail');
    expect([sent(del), leave.mock.calls.length, payDialog.visible]).toEqual([[], 0, true]);
    expect(await isFree('2025-01-08')).toBe(false);
  });

  it('after one that may have gone through asks first, and takes nothing back when it is cancelled', async () => {
    await pay('fail');
    cart.timestamp = 0;
    payDialog.done();
    await until(() => alert.config.state);
    expect([alert.config.title, simulation.callsOf('wechat.pay').length]).toEqual([
      '上一次支付可能已受理',
      1,
    ]);
    simulation.answer('wechat.pay', 'cancel');
    alert.tapConfirm();
    await settled();
    expect([simulation.callsOf('wechat.pay').length, sent(del), leave.mock.calls.length]).toEqual([2, [], 0]);
  });

  it('that is cancelled takes the block back', async () => {
    await pay('cancel');
    expect(sent(del)).toMatchObject([{ id: String(editor.id), cancel: '1' }]);
    expect([told(), payDialog.visible, leave.mock.calls.length]).toEqual(['保存失败', false, 1]);
    expect(await isFree('2025-01-08')).toBe(true);
  });

  it.each([
    ['only the answer to that is lost', () => sandbox().lose(del), '保存失败'],
    ['nobody can tell', () => sandbox().reply(del, new TypeError('offline')), '未收到结果，可能已提交'],
  ])('is over when the block is taken back, also when %s', async (_, breaks, text) => {
    breaks();
    await pay('cancel');
    expect([told(), payDialog.visible, leave.mock.calls.length]).toEqual([text, false, 1]);
  });

  it('that is put off and left gives the courts back', async () => {
    payDialog.hide();
    close();
    await settled();
    expect([told(), await isFree('2025-01-08')]).toEqual(['包场未支付，已取消', true]);
  });

  it('that may have gone through keeps the courts when it is left', async () => {
    await pay('fail');
    close();
    await settled();
    expect([sent(del), await isFree('2025-01-08')]).toEqual([[], false]);
  });

  it('stays open when the block cannot be taken back', async () => {
    sandbox().reply(del, { code: 400, message: '请稍后再试' });
    await pay('cancel');
    expect([told(), payDialog.visible, leave.mock.calls.length]).toEqual(['请稍后再试', true, 0]);
  });

  it('that was put off is asked for again, and a change goes to the same block', async () => {
    payDialog.hide();
    await saving.save();
    expect([sent(add).length, sent(edit).length, payDialog.visible]).toEqual([1, 0, true]);
    payDialog.hide();
    await choose({ hour_end: '09:00' });
    await saving.save();
    expect(sent(edit)).toMatchObject([{ id: String(editor.id) }]);
    expect([sent(add).length, payDialog.visible, payDialog.fee]).toEqual([1, true, 16000]);
  });

  it.each([
    [
      'a change of it has been refused',
      async () => {
        await choose(evenings);
        await saving.save();
        alert.tapCancel();
        close();
      },
    ],
    [
      'a change of it is still under way',
      async () => {
        await choose({ hour_end: '09:00' });
        const release = sandbox().hold(edit);
        const saved = saving.save();
        await settled();
        close();
        release();
        await saved;
      },
    ],
    [
      'a change of it is refused only then',
      async () => {
        await choose(evenings);
        const release = sandbox().hold(edit);
        const saved = saving.save();
        await settled();
        close();
        release();
        await saved;
      },
    ],
  ])('that was put off holds no court for whoever leaves when %s', async (_, leaves) => {
    payDialog.hide();
    await leaves();
    await settled();
    expect(await isFree('2025-01-08')).toBe(true);
  });

  it('is not asked for over another screen', async () => {
    payDialog.hide();
    await choose({ hour_end: '09:00' });
    const saved = saving.save();
    close();
    await saved;
    expect(payDialog.visible).toBe(false);
  });
});
