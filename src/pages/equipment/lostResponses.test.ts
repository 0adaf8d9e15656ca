import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { openDoor } from '@/pages/restringing/DoorList';
import { orderActions } from '@/pages/restringing/orderActions';
import { readTypes, ServiceSettings } from '@/pages/restringing/ServiceSettings';
import { wireBindService } from '@/stores/restringing/wireBindService';
import { routes } from '../../../sandbox/areas';
import { confirmDialogs, currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';
import { PersonForm } from './entry/PersonForm';
import { LightTimers, timerTypes } from './lights/LightTimers';
import { TimerDraft } from './lights/TimerDraft';
import { WorkRecordForm } from './records/work/WorkRecordForm';

const sandbox = useSandbox();
assembleStores();
const { equipmentMain, equipmentSub, feedback, stadium } = rootStore;

const unclearText = '未收到结果，可能已提交';
let countRepeatPrompts: () => number;

beforeEach(async () => {
  setClock(() => Date.parse('2026-05-13T19:17:00+08:00'));
  signInAs(sandbox());
  stadium.setInfo({ id: 101, online_status: 14, apply_status: 2 });
  countRepeatPrompts = confirmDialogs();
  await equipmentSub.fetchAllList();
  await equipmentMain.fetchList();
});
afterEach(() => jest.restoreAllMocks());

const light = 10_161;

async function findRestringingOrder() {
  const { data } = await wireBindService.getBillList({ stadium_id: 101, page_size: 50 });
  return data!.page_list!.find(({ bind_status }) => bind_status === 3)!;
}

/**
 * After a lost response the app checks on the servers whether the change was made. Only if they can't tell,
 * the next attempt asks for confirmation.
 */
test.each<[string, string, () => Promise<unknown>, string]>([
  [
    'opening a door of the racket cabinet',
    'equipment-sale-counter/open-door',
    async () => {
      const { data } = await wireBindService.getEquipmentSaleCounterList({ stadium_id: 101 });
      await openDoor(data!.data![0]);
    },
    unclearText,
  ],
  [
    'opening the door for a restringing order',
    'local/door-open',
    async () => orderActions.openDoor(await findRestringingOrder()),
    unclearText,
  ],
  [
    'adding a type of restringing',
    'stadium-product/add',
    async () => {
      const { data } = await readTypes(101);
      const settings = new ServiceSettings(data);
      await settings.saveType({ name: '新线', amount: '30' });
      await settled();
      expect(settings.types).toHaveLength(data.length + 1);
    },
    '添加成功',
  ],
  [
    'sending feedback',
    'work-order/add',
    async () => {
      Object.assign(feedback.data, { category_id: 1, content: '灯太暗了' });
      await feedback.submit();
    },
    unclearText,
  ],
  [
    'adding a timer to a light',
    'equipment-sub-time-ctrl/add',
    async () => {
      const draft = Object.assign(new TimerDraft(), { weeks: [3, 1], end_time: { hour: 7, minute: 0 } });
      await new LightTimers(light, timerTypes.off).submit(draft);
    },
    '保存成功',
  ],
  [
    'authorising a person to enter',
    'stadium-auth-user/add',
    async () => {
      const form = new PersonForm();
      Object.assign(form.data, { mobile: '139 0000 0001', username: '李', effect_time_end: '2026-08-01' });
      await form.save();
    },
    '授权成功',
  ],
  [
    'adding a work record',
    'stadium-manage-record/add',
    () => {
      const record = new WorkRecordForm();
      record.setAttr('end_time')('2026-05-13 11:30');
      return record.save('', 29);
    },
    unclearText,
  ],
])('%s sends only one request, even if the response is lost', async (_, path, act, text) => {
  sandbox().loseReply(path);
  await ignoreFailure(act());
  expect(currentToast() ?? '').toBe(text);
  expect(countRepeatPrompts()).toBe(0);
  if (text === unclearText) {
    await ignoreFailure(act());
    expect(countRepeatPrompts()).toBe(1);
  }
  expect(sandbox().sent(path)).toHaveLength(1);
});

const court = 10_101;
const gate = () => equipmentSub.gate?.status;

test.each<[string, string, string, () => Promise<unknown>, () => unknown]>([
  [
    'keeping the gate open',
    'local/gate-keep-open',
    'stadium-equipment-sub/list',
    () => equipmentSub.toggleKeepGate(true),
    gate,
  ],
  [
    'opening the gate for a moment',
    'local/gate-open',
    'stadium-equipment-sub/list',
    () => equipmentSub.openGate(),
    gate,
  ],
  [
    'switching a street light',
    'local/sub-ctl-by-id',
    'stadium-equipment-sub/list',
    () => equipmentSub.toggleCommonLight(light),
    () => equipmentSub.isLit(light),
  ],
  [
    'switching off a court light',
    'local/ground-close',
    'stadium-equipment-sub/list',
    () => equipmentSub.switchGroundLight(10_111, false),
    () => equipmentSub.isLit(10_111),
  ],
  [
    'closing a court',
    'local/up-down-ctl',
    'stadium-equipment-main/list',
    () => equipmentMain.togglePlayControl(court),
    () => equipmentMain.isOpen(court),
  ],
])('after a lost response to %s, a reload shows the actual state', async (_, path, list, command, state) => {
  const stateBefore = state();
  const store = list.includes('main') ? equipmentMain : equipmentSub;
  // Some commands are retried automatically, so every attempt has to fail.
  sandbox().reply(path, (call) => {
    routes[`POST ${path}`](call);
    throw new TypeError('offline');
  });
  sandbox().reply(list, new TypeError('offline'));
  await ignoreFailure(command());
  await settled();
  expect([currentToast(), state(), Boolean(store.reloadFailure)]).toEqual([unclearText, stateBefore, true]);
  // Back online: reload the lists, as the page offers after a failure.
  for (const one of [list, path]) sandbox().reply(one);
  await Promise.all([equipmentSub.fetchAllList(), equipmentMain.fetchList()]);
  expect([state() === stateBefore, store.reloadFailure]).toEqual([false, undefined]);

  // A second command needs no confirmation.
  await command();
  expect(countRepeatPrompts()).toBe(0);
});
