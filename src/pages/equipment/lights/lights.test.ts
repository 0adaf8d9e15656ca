import { rootStore } from 'kovan-state/rootStore';
import { dayjs, setClock } from 'kovan-util/clock';
import { EQUIPMENT_COMMON_LIGHT, EQUIPMENT_OPEN_LAMP } from 'kovan-util/constants';
import { ignoreFailure } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { timers as routes } from '../../../../sandbox/areas/equipment/timers';
import { equipmentOf } from '../../../../sandbox/data/equipment';
import { ordersOf } from '../../../../sandbox/data/orders';
import { currentToast, settled, signInAs, useSandbox } from '../../../../sandbox/testing';
import { LightTimers, timerTypes } from './LightTimers';
import { switchLights } from './switchLights';
import { TimerDraft } from './TimerDraft';

const sandbox = useSandbox();
assembleStores();
const { alert, equipmentSub, stadium } = rootStore;

const evening = dayjs('2026-05-13 19:17').valueOf();
const venue = { id: 101, online_status: 14, apply_status: 2, is_has_updown: 1 };
const sentParams = (path: string) =>
  sandbox()
    .sent(path)
    .map(({ params }) => params);
let confirmMock: jest.SpyInstance;

beforeEach(async () => {
  setClock(() => evening);
  signInAs(sandbox());
  stadium.setInfo({ ...venue });
  confirmMock = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  await Promise.all([EQUIPMENT_OPEN_LAMP, EQUIPMENT_COMMON_LIGHT].map(equipmentSub.fetchList));
});
afterEach(() => jest.restoreAllMocks());

describe('a court light', () => {
  /** The lights of courts 1, 2 and 4. Those of courts 1, 2 and 3 are on. */
  const [first, second, fourth] = [10_111, 10_112, 10_114];
  const isOn = (id: number) => equipmentSub.isLit(id);

  /**
   * Puts a running order on the first four courts, so that the app doesn't ask how long a light should stay
   * on.
   */
  beforeEach(() => {
    const orders = ordersOf(sandbox().world);
    for (const [at, ground] of [10_101, 10_102, 10_103, 10_104].entries())
      Object.assign(orders[at], {
        ground_ids: [ground],
        bill_status: 1,
        valid_time_start: '2026-05-13 19:00:00',
        valid_time_end: '2026-05-13 21:00:00',
      });
  });

  test('that this device switched on cannot be switched off for a minute, not even with all the others', async () => {
    await switchLights(fourth, true);
    expect([currentToast(), isOn(fourth), confirmMock.mock.calls.length]).toEqual(['操作成功', true, 0]);
    setClock(() => evening + 15_000);
    await ignoreFailure(switchLights(fourth, false));
    expect(currentToast()).toBe('正在开场中，请45秒后再试...');
    setClock(() => evening - 900_000);
    await ignoreFailure(switchLights(fourth, false));
    expect(currentToast()).toBe('正在开场中，请60秒后再试...');
    setClock(() => evening - 880_000);
    sandbox().world.venue(101)!.is_enable_all_open = 1;
    await ignoreFailure(switchLights(0, false));
    expect([currentToast(), sentParams('local/ground-close')]).toEqual([
      '4号片场正在开场中，请稍后再试...',
      [],
    ]);
    setClock(() => evening + 15_000);
    // This light wasn't switched on by this device, so it can be switched off at once.
    await switchLights(first, false);
    setClock(() => evening + 60_000);
    await switchLights(fourth, false);
    expect([isOn(first), isOn(fourth), isOn(second)]).toEqual([false, false, true]);
    expect(sentParams('local/ground-close')).toMatchObject([
      { id: String(first), bill_id: String(first), from_source: '1', duration: '' },
      { id: String(fourth) },
    ]);
  });

  const prompt = (mode: number) => ({
    code: 301,
    data: { mode, title: '确认', content: '第一行\\n第二行', items: ['30分钟'] },
  });

  test.each([
    ['with mode 0 shows a message and switches nothing', prompt(0), true, 0],
    ['with mode 1 asks, and switches nothing if declined', prompt(1), false, 0],
    ['with mode 1 asks, and switches the light if confirmed', prompt(1), true, 1],
    ['with an unknown mode switches nothing', prompt(7), true, 0],
    ['with an error shows its message', { code: 400, message: '设备维护中' }, true, 0],
  ])('is only switched if the servers agree: a response %s', async (_, reply, yes, commands) => {
    sandbox().reply('stadium-equipment-sub/ground-op-check', reply);
    jest.spyOn(alert, 'alert').mockResolvedValue(true);
    confirmMock.mockResolvedValue(yes);
    await ignoreFailure(switchLights(first, false));
    expect(sentParams('local/ground-close')).toHaveLength(commands);
    expect(currentToast()).toBe(commands ? '操作成功' : 'message' in reply ? reply.message : undefined);
  });

  test('is not switched if the venue changes before the response or the confirmation', async () => {
    const release = sandbox().holdReplies('stadium-equipment-sub/ground-op-check');
    const done = ignoreFailure(switchLights(0, false));
    stadium.setInfo({ ...venue, id: 102 });
    release();
    await done;
    confirmMock.mockImplementation(async () => {
      stadium.setInfo({ ...venue, id: 102 });
      return true;
    });
    stadium.setInfo({ ...venue });
    await equipmentSub.fetchList(EQUIPMENT_OPEN_LAMP);
    await ignoreFailure(switchLights(first, false));
    expect([confirmMock.mock.calls.length, sentParams('local/ground-close')]).toEqual([1, []]);
  });

  test('gets one command for three quick taps', async () => {
    await Promise.all([1, 2, 3].map(() => ignoreFailure(switchLights(fourth, true))));
    expect(sentParams('local/ground-open')).toHaveLength(1);
  });
});

describe('the timers of a light', () => {
  const light = 10_161;
  const open = async () => {
    const timers = new LightTimers(light, timerTypes.off);
    await timers.fetchList();
    return timers;
  };
  const createDraft = (weeks: number[], [from, to]: [string, string]) => {
    const made = new TimerDraft();
    const time = (text: string) => ({ hour: Number(text.slice(0, 2)), minute: Number(text.slice(3)) });
    return Object.assign(made, { weeks, start_time: time(from), end_time: time(to) });
  };

  test.each<[number[], [string, string], string | undefined]>([
    [[], ['08:00', '07:00'], '请选择星期'],
    [[1], ['08:00', '08:00'], '开灯时间不能大于结束时间'],
    [[1], ['23:00', '01:00'], '开灯时间不能大于结束时间'],
    [[1], ['08:00', '08:01'], undefined],
  ])('are validated: weekdays %j and times %j, expected error: %s', async (weeks, times, fault) => {
    const timers = await open();
    await ignoreFailure(timers.submit(createDraft(weeks, times)));
    await settled();
    expect([currentToast(), timers.rows?.length]).toEqual([fault ?? '保存成功', fault ? 1 : 2]);
  });

  test('send their weekdays as a list and receive them as a bit mask', async () => {
    const timers = await open();
    await timers.submit(createDraft([3, 1, 0], ['09:05', '21:30']));
    await settled();
    const added = timers.rows!.at(-1)!;
    expect(added).toMatchObject({ week_days: 11, status: 1, time_type: 2, close_time_min: 30 });
    const changed = new TimerDraft(added);
    expect([changed.weeks, changed.isChanged]).toEqual([[0, 1, 3], false]);
    changed.toggleWeek(0);
    await timers.submit(changed);
    await timers.updateStatus(added);
    await settled();
    expect(timers.rows!.at(-1)).toMatchObject({ id: added.id, week_days: 10, status: 0 });
    expect(sentParams('equipment-sub-time-ctrl/update')[0]).toMatchObject({ week_days: ['1', '3'] });
    expect(sentParams('equipment-sub-time-ctrl/update')[0]).not.toHaveProperty('status');
  });

  test('are deleted one after the other; after a failure only the remaining ones stay marked', async () => {
    const timers = await open();
    for (const hour of ['01', '02']) await timers.submit(createDraft([1], [`${hour}:00`, '03:00']));
    await settled();
    const ids = timers.rows!.map(({ id }) => id);
    for (const id of ids) timers.addDeleteId(id);
    const del = 'equipment-sub-time-ctrl/del';
    sandbox().reply(del, routes[`POST ${del}`], { code: 500, message: '服务器繁忙' });
    await ignoreFailure(timers.submitDelete());
    expect([currentToast(), timers.delete_ids, timers.rows!.length]).toEqual([
      '服务器繁忙',
      ids.slice(0, 2),
      2,
    ]);
    expect(sentParams(del).map(({ id }) => Number(id))).toEqual([ids[2], ids[1]]);
    sandbox().reply(del);
    await timers.submitDelete();
    expect([currentToast(), timers.is_delete, timers.rows]).toEqual(['删除成功', false, []]);
  });

  test("can't be changed after switching to another venue", async () => {
    const timers = await open();
    stadium.setInfo({ ...venue, id: 102 });
    equipmentSub.resetVenue();
    await ignoreFailure(timers.submit(createDraft([1], ['08:00', '09:00'])));
    await ignoreFailure(timers.updateStatus(timers.rows![0]));
    expect([
      currentToast(),
      sentParams('equipment-sub-time-ctrl/add'),
      sentParams('equipment-sub-time-ctrl/update-status'),
    ]).toEqual(['设备未找到', [], []]);
    expect(equipmentOf(sandbox().world).timers).toHaveLength(2);
  });

  test('are kept when a reload fails, and the error is reported', async () => {
    const timers = await open();
    sandbox().reply('equipment-sub-time-ctrl/list', { code: 500, message: '服务器繁忙' });
    await timers.fetchList();
    expect([timers.rows!.length, timers.failure?.message]).toEqual([1, '服务器繁忙']);
  });
});
