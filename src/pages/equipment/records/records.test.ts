import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { currentToast, settled, showScreens, signInAs, useSandbox } from '../../../../sandbox/testing';
import { broadcast } from './broadcast/broadcast';
import { WorkRecordForm } from './work/WorkRecordForm';
import { userJobType, workRecordApi } from './work/workRecords';

const sandbox = useSandbox();
assembleStores();
const { alert, stadium } = rootStore;

const sentParams = (path: string) =>
  sandbox()
    .sent(path)
    .map(({ params }) => params);

/** Confirms the dialog that `work` opens. Resolves to the result of `work`, or to `undefined` if it fails. */
async function confirmDialog<T>(work: Promise<T>) {
  const outcome = ignoreFailure(work);
  await settled();
  alert.tapConfirm();
  return outcome;
}

beforeEach(() => {
  signInAs(sandbox());
  stadium.setInfo({ id: 101, role_id: 2 });
});

it('broadcasts a text once, however often the button is tapped', async () => {
  const path = 'local/play-custom-audio';
  const onBroadcast = jest.fn();
  const broadcasts = [1, 2, 3].map(() => ignoreFailure(broadcast(' 闭馆 ', onBroadcast)));
  await settled();
  const release = sandbox().holdReplies(path);
  alert.tapConfirm();
  alert.tapConfirm();
  await settled();
  await confirmDialog(broadcast('再见', onBroadcast));
  // The manager taps a message meanwhile, which opens another screen.
  showScreens('BillDetail');
  release();
  await Promise.all(broadcasts);
  expect(onBroadcast).toHaveBeenCalledTimes(1);
  expect(sentParams(path)).toMatchObject([{ content: ' 闭馆 ', stadium_id: '101' }]);

  sandbox().reply(path, { code: 500, message: '音箱离线' });
  await confirmDialog(broadcast('再见', onBroadcast));
  expect([currentToast(), onBroadcast.mock.calls.length]).toEqual(['音箱离线', 1]);
});

it('a rejected work record can be saved again unchanged', async () => {
  const path = 'stadium-manage-record/add';
  const record = new WorkRecordForm();
  record.setAttr('end_time')('2026-05-13 11:30');
  record.setAttr('pictures')(['/a.jpg', '/b.jpg']);
  const save = () => confirmDialog(record.save('2026.05.13 08:52:10', 29));

  for (const [reply, text] of [
    [{ code: 200, message: '请先入馆' }, '请先入馆'],
    [{ code: 400, message: '时间错误' }, '时间错误'],
  ] as const) {
    sandbox().reply(path, reply);
    expect(await save()).toBe(undefined);
    expect(currentToast()).toBe(text);
  }
  sandbox().reply(path);
  expect(await save()).toBe(true);
  expect(sentParams(path).at(-1)).toMatchObject({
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
])('role %s requests the work records with the job type %s', async (role_id, job_type) => {
  stadium.setInfo({ id: 101, role_id: role_id as number });
  expect(userJobType()).toBe(job_type);
  await workRecordApi.getList({ stadium_id: 101, job_type: userJobType(), page: 1, page_size: 6 });
  expect('job_type' in sentParams('stadium-manage-record/list')[0]).toBe(job_type !== undefined);
});
