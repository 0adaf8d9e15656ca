import { rootStore } from 'kovan-state/rootStore';
import { dayjs, setClock } from 'kovan-util/clock';
import { EQUIPMENT_COMMON_LIGHT, EQUIPMENT_OPEN_LAMP } from 'kovan-util/constants';
import { quietly } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { timers as routes } from '../../../../sandbox/areas/equipment/timers';
import { equipmentOf } from '../../../../sandbox/data/equipment';
import { ordersOf } from '../../../../sandbox/data/orders';
import { settled, signedIn, told, useSandbox } from '../../../../sandbox/testing';
import { LightTimers, timerTypes } from './LightTimers';
import { switchLights } from './switchLights';
import { TimerDraft } from './TimerDraft';

const sandbox = useSandbox();
assembleStores();
const { alert, equipmentSub, stadium } = rootStore;

const evening = dayjs('2026-05-13 19:17').valueOf();
const venue = { id: 101, online_status: 14, apply_status: 2, is_has_updown: 1 };
const sent = (path: string) =>
  sandbox()
    .sent(path)
    .map(({ params }) => params);
let asked: jest.SpyInstance;

beforeEach(async () => {
  setClock(() => evening);
  signedIn(sandbox());
  stadium.setInfo({ ...venue });
  asked = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  await Promise.all([EQUIPMENT_OPEN_LAMP, EQUIPMENT_COMMON_LIGHT].map(equipmentSub.fetchList));
});
afterEach(() => jest.restoreAllMocks());

describe('a court light', () => {
  /** The lights of courts 1, 2 and 3 are on. */
  const [first, second, fourth] = [10_111, 10_112, 10_114];
  const isOn = (id: number) => equipmentSub.isLit(id);

  /** Somebody plays on the first four courts, so that nobody has to choose for how long. */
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

  test('that this device has switched on stays on for a minute, also when all are switched off', async () => {
    await switchLights(fourth, true);
    expect([told(), isOn(fourth), asked.mock.calls.length]).toEqual(['操作成功', true, 0]);
    setClock(() => evening + 15_000);
    await quietly(switchLights(fourth, false));
    expect(told()).toBe('正在开场中，请45秒后再试...');
    setClock(() => evening - 900_000);
    await quietly(switchLights(fourth, false));
    expect(told()).toBe('正在开场中，请60秒后再试...');
    setClock(() => evening - 880_000);
    sandbox().world.venue(101)!.is_enable_all_open = 1;
    await quietly(switchLights(0, false));
    expect([told(), sent('local/ground-close')]).toEqual(['4号片场正在开场中，请稍后再试...', []]);
    setClock(() => evening + 15_000);
    // Another one wasn't switched on here.
    await switchLights(first, false);
    setClock(() => evening + 60_000);
    await switchLights(fourth, false);
    expect([isOn(first), isOn(fourth), isOn(second)]).toEqual([false, false, true]);
    expect(sent('local/ground-close')).toMatchObject([
      { id: String(first), bill_id: String(first), from_source: '1', duration: '' },
      { id: String(fourth) },
    ]);
  });

  const prompt = (mode: number) => ({
    code: 301,
    data: { mode, title: '确认', content: '第一行\\n第二行', items: ['30分钟'] },
  });

  test.each([
    ['with mode 0 informs', prompt(0), true, 0],
    ['with mode 1 asks, and stops at no', prompt(1), false, 0],
    ['with mode 1 asks, and goes on at yes', prompt(1), true, 1],
    ['with an unknown mode does nothing', prompt(7), true, 0],
    ['that fails says why', { code: 400, message: '设备维护中' }, true, 0],
  ])('whose check answers %s', async (_, reply, yes, commands) => {
    sandbox().reply('stadium-equipment-sub/ground-op-check', reply);
    jest.spyOn(alert, 'alert').mockResolvedValue(true);
    asked.mockResolvedValue(yes);
    await quietly(switchLights(first, false));
    expect(sent('local/ground-close')).toHaveLength(commands);
    expect(told()).toBe(commands ? '操作成功' : 'message' in reply ? reply.message : undefined);
  });

  test('is left alone when another venue has become current before the answer', async () => {
    const release = sandbox().hold('stadium-equipment-sub/ground-op-check');
    const done = quietly(switchLights(0, false));
    stadium.setInfo({ ...venue, id: 102 });
    release();
    await done;
    asked.mockImplementation(async () => {
      stadium.setInfo({ ...venue, id: 102 });
      return true;
    });
    stadium.setInfo({ ...venue });
    await equipmentSub.fetchList(EQUIPMENT_OPEN_LAMP);
    await quietly(switchLights(first, false));
    expect([asked.mock.calls.length, sent('local/ground-close')]).toEqual([1, []]);
  });

  test('gets one command for three quick taps', async () => {
    await Promise.all([1, 2, 3].map(() => quietly(switchLights(fourth, true))));
    expect(sent('local/ground-open')).toHaveLength(1);
  });
});

describe('the timers of a light', () => {
  const light = 10_161;
  const open = async () => {
    const timers = new LightTimers(light, timerTypes.off);
    await timers.fetchList();
    return timers;
  };
  const draft = (weeks: number[], [from, to]: [string, string]) => {
    const made = new TimerDraft();
    const time = (text: string) => ({ hour: Number(text.slice(0, 2)), minute: Number(text.slice(3)) });
    return Object.assign(made, { weeks, start_time: time(from), end_time: time(to) });
  };

  test.each<[number[], [string, string], string | undefined]>([
    [[], ['08:00', '07:00'], '请选择星期'],
    [[1], ['08:00', '08:00'], '开灯时间不能大于结束时间'],
    [[1], ['23:00', '01:00'], '开灯时间不能大于结束时间'],
    [[1], ['08:00', '08:01'], undefined],
  ])('on %j from %j: %s', async (weeks, times, fault) => {
    const timers = await open();
    await quietly(timers.submit(draft(weeks, times)));
    await settled();
    expect([told(), timers.timers?.length]).toEqual([fault ?? '保存成功', fault ? 1 : 2]);
  });

  test('are written with their days as a list, and read as bits', async () => {
    const timers = await open();
    await timers.submit(draft([3, 1, 0], ['09:05', '21:30']));
    await settled();
    const added = timers.timers!.at(-1)!;
    expect(added).toMatchObject({ week_days: 11, status: 1, time_type: 2, close_time_min: 30 });
    const changed = new TimerDraft(added);
    expect([changed.weeks, changed.isChanged]).toEqual([[0, 1, 3], false]);
    changed.toggleWeek(0);
    await timers.submit(changed);
    await timers.updateStatus(added);
    await settled();
    expect(timers.timers!.at(-1)).toMatchObject({ id: added.id, week_days: 10, status: 0 });
    expect(sent('equipment-sub-time-ctrl/update')[0]).toMatchObject({ week_days: ['1', '3'] });
    expect(sent('equipment-sub-time-ctrl/update')[0]).not.toHaveProperty('status');
  });

  test('that were marked go one after the other; a failure keeps only the rest marked', async () => {
    const timers = await open();
    for (const hour of ['01', '02']) await timers.submit(draft([1], [`${hour}:00`, '03:00']));
    await settled();
    const ids = timers.timers!.map(({ id }) => id);
    for (const id of ids) timers.addDeleteId(id);
    const del = 'equipment-sub-time-ctrl/del';
    sandbox().reply(del, routes[`POST ${del}`], { code: 500, message: '服务器繁忙' });
    await quietly(timers.submitDelete());
    expect([told(), timers.delete_ids, timers.timers!.length]).toEqual(['服务器繁忙', ids.slice(0, 2), 2]);
    expect(sent(del).map(({ id }) => Number(id))).toEqual([ids[2], ids[1]]);
    sandbox().reply(del);
    await timers.submitDelete();
    expect([told(), timers.is_delete, timers.timers]).toEqual(['删除成功', false, []]);
  });

  test("of a former venue's light can't be changed", async () => {
    const timers = await open();
    stadium.setInfo({ ...venue, id: 102 });
    equipmentSub.resetVenue();
    await quietly(timers.submit(draft([1], ['08:00', '09:00'])));
    await quietly(timers.updateStatus(timers.timers![0]));
    expect([
      told(),
      sent('equipment-sub-time-ctrl/add'),
      sent('equipment-sub-time-ctrl/update-status'),
    ]).toEqual(['设备未找到', [], []]);
    expect(equipmentOf(sandbox().world).timers).toHaveLength(2);
  });

  test('that fail to load anew stay, and the failure is known', async () => {
    const timers = await open();
    sandbox().reply('equipment-sub-time-ctrl/list', { code: 500, message: '服务器繁忙' });
    await timers.fetchList();
    expect([timers.timers!.length, timers.failure?.message]).toEqual([1, '服务器繁忙']);
  });
});
