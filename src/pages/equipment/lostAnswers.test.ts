import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { openDoor } from '@/pages/restringing/DoorList';
import { orderActions } from '@/pages/restringing/orderActions';
import { readTypes, ServiceSettings } from '@/pages/restringing/ServiceSettings';
import { wireBindService } from '@/stores/restringing/wireBindService';
import { routes } from '../../../sandbox/areas';
import { agreeing, settled, signedIn, told, useSandbox } from '../../../sandbox/testing';
import { PersonForm } from './entry/PersonForm';
import { LightTimers, timerTypes } from './lights/LightTimers';
import { TimerDraft } from './lights/TimerDraft';
import { WorkRecordForm } from './records/work/WorkRecordForm';

const sandbox = useSandbox();
assembleStores();
const { equipmentMain, equipmentSub, feedback, stadium } = rootStore;

const unclear = '未收到结果，可能已提交';
let doubts: () => number;

beforeEach(async () => {
  setClock(() => Date.parse('2026-05-13T19:17:00+08:00'));
  signedIn(sandbox());
  stadium.setInfo({ id: 101, online_status: 14, apply_status: 2 });
  doubts = agreeing();
  await equipmentSub.fetchAllList();
  await equipmentMain.fetchList();
});
afterEach(() => jest.restoreAllMocks());

const light = 10_161;

async function racket() {
  const { data } = await wireBindService.getBillList({ stadium_id: 101, page_size: 50 });
  return data!.page_list!.find(({ bind_status }) => bind_status === 3)!;
}

/** What a lost answer leaves in doubt is asked about; where the servers can tell, it is simply done. */
test.each<[string, string, () => Promise<unknown>, string]>([
  [
    'a door of the cabinet',
    'equipment-sale-counter/open-door',
    async () => {
      const { data } = await wireBindService.getEquipmentSaleCounterList({ stadium_id: 101 });
      await openDoor(data!.data![0]);
    },
    unclear,
  ],
  ["a racket's door", 'local/door-open', async () => orderActions.openDoor(await racket()), unclear],
  [
    'a type of restringing',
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
    'feedback',
    'work-order/add',
    async () => {
      Object.assign(feedback.data, { category_id: 1, content: '灯太暗了' });
      await feedback.submit();
    },
    unclear,
  ],
  [
    'a timer of a light',
    'equipment-sub-time-ctrl/add',
    async () => {
      const draft = Object.assign(new TimerDraft(), { weeks: [3, 1], end_time: { hour: 7, minute: 0 } });
      await new LightTimers(light, timerTypes.off).submit(draft);
    },
    '保存成功',
  ],
  [
    'somebody who may enter',
    'stadium-auth-user/add',
    async () => {
      const form = new PersonForm();
      Object.assign(form.data, { mobile: '139 0000 0001', username: '李', effect_time_end: '2026-08-01' });
      await form.save();
    },
    '授权成功',
  ],
  [
    'a work record',
    'stadium-manage-record/add',
    () => {
      const record = new WorkRecordForm();
      record.setAttr('end_time')('2026-05-13 11:30');
      return record.save('', 29);
    },
    unclear,
  ],
])('%s reaches the servers once, though its answer was lost', async (_, path, act, text) => {
  sandbox().lose(path);
  await quietly(act());
  expect(told() ?? '').toBe(text);
  expect(doubts()).toBe(0);
  if (text === unclear) {
    await quietly(act());
    expect(doubts()).toBe(1);
  }
  expect(sandbox().sent(path)).toHaveLength(1);
});

const court = 10_101;
const gate = () => equipmentSub.gate?.status;

test.each<[string, string, string, () => Promise<unknown>, () => unknown]>([
  [
    'the gate',
    'local/gate-keep-open',
    'stadium-equipment-sub/list',
    () => equipmentSub.toggleKeepGate(true),
    gate,
  ],
  [
    'the gate, for a moment',
    'local/gate-open',
    'stadium-equipment-sub/list',
    () => equipmentSub.openGate(),
    gate,
  ],
  [
    'a street light',
    'local/sub-ctl-by-id',
    'stadium-equipment-sub/list',
    () => equipmentSub.toggleCommonLight(light),
    () => equipmentSub.isLit(light),
  ],
  [
    'a court light',
    'local/ground-close',
    'stadium-equipment-sub/list',
    () => equipmentSub.switchGroundLight(10_111, false),
    () => equipmentSub.isLit(10_111),
  ],
  [
    'a court',
    'local/up-down-ctl',
    'stadium-equipment-main/list',
    () => equipmentMain.togglePlayControl(court),
    () => equipmentMain.isOpen(court),
  ],
])('%s shows what it does after a command without an answer', async (_, path, list, command, state) => {
  const former = state();
  const store = list.includes('main') ? equipmentMain : equipmentSub;
  // Some are sent again by themselves.
  sandbox().reply(path, (call) => {
    routes[`POST ${path}`](call);
    throw new TypeError('offline');
  });
  sandbox().reply(list, new TypeError('offline'));
  await quietly(command());
  await settled();
  expect([told(), state(), Boolean(store.unread)]).toEqual([unclear, former, true]);
  // The page offers to read it again.
  for (const one of [list, path]) sandbox().reply(one);
  await Promise.all([equipmentSub.fetchAllList(), equipmentMain.fetchList()]);
  expect([state() === former, store.unread]).toEqual([false, undefined]);

  // Nothing stands in the way of a second command.
  await command();
  expect(doubts()).toBe(0);
});
