import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { settled, showScreens, signedIn, told, useSandbox } from '../../../../sandbox/testing';
import { broadcast } from './broadcast/broadcast';
import { WorkRecordForm } from './work/WorkRecordForm';
import { ownJob, workRecordApi } from './work/workRecords';

const sandbox = useSandbox();
assembleStores();
const { alert, stadium } = rootStore;

const sent = (path: string) =>
  sandbox()
    .sent(path)
    .map(({ params }) => params);

/** What came of it once it was confirmed. */
async function confirmed<T>(work: Promise<T>) {
  const outcome = quietly(work);
  await settled();
  alert.tapConfirm();
  return outcome;
}

beforeEach(() => {
  signedIn(sandbox());
  stadium.setInfo({ id: 101, role_id: 2 });
});

it('is broadcast once, however often it is asked for at a time', async () => {
  const path = 'local/play-custom-audio';
  const onHeard = jest.fn();
  const all = [1, 2, 3].map(() => quietly(broadcast(' 闭馆 ', onHeard)));
  await settled();
  const release = sandbox().hold(path);
  alert.tapConfirm();
  alert.tapConfirm();
  await settled();
  await confirmed(broadcast('再见', onHeard));
  // A message is tapped meanwhile.
  showScreens('BillDetail');
  release();
  await Promise.all(all);
  expect(onHeard).toHaveBeenCalledTimes(1);
  expect(sent(path)).toMatchObject([{ content: ' 闭馆 ', stadium_id: '101' }]);

  sandbox().reply(path, { code: 500, message: '音箱离线' });
  await confirmed(broadcast('再见', onHeard));
  expect([told(), onHeard.mock.calls.length]).toEqual(['音箱离线', 1]);
});

it('a work record that is refused can be saved again as it is', async () => {
  const path = 'stadium-manage-record/add';
  const record = new WorkRecordForm();
  record.setAttr('end_time')('2026-05-13 11:30');
  record.setAttr('pictures')(['/a.jpg', '/b.jpg']);
  const save = () => confirmed(record.save('2026.05.13 08:52:10', 29));

  for (const [reply, text] of [
    [{ code: 200, message: '请先入馆' }, '请先入馆'],
    [{ code: 400, message: '时间错误' }, '时间错误'],
  ] as const) {
    sandbox().reply(path, reply);
    expect(await save()).toBe(undefined);
    expect(told()).toBe(text);
  }
  sandbox().reply(path);
  expect(await save()).toBe(true);
  expect(sent(path).at(-1)).toMatchObject({
    manage_time: '2026.05.13 08:52:10',
    end_time: '2026-05-13 11:30',
    description: '',
    picurl: '/a.jpg,/b.jpg',
    stadium_id: '101',
    role_id: '29',
  });
});

it.each([
  [29, 1],
  [31, 2],
  ['30', 3],
  [2, undefined],
])('somebody in the role %s sees the work of the kind %s', async (role_id, job_type) => {
  stadium.setInfo({ id: 101, role_id: role_id as number });
  expect(ownJob()).toBe(job_type);
  await workRecordApi.getList({ stadium_id: 101, job_type: ownJob(), page: 1, page_size: 6 });
  expect('job_type' in sent('stadium-manage-record/list')[0]).toBe(job_type !== undefined);
});
