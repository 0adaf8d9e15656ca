import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { settled, showScreens, signInAs, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();

test('feedback about one venue is sent only for that venue, and a draft is deleted at the sign-out', async () => {
  signInAs(sandbox(), 1);
  const { feedback, stadium } = rootStore;
  const write = (id: number, content: string) => {
    stadium.setInfo({ id });
    Object.assign(feedback.data, { category_id: 1, content });
  };
  const at = (id: number) => {
    stadium.setInfo({ id });
    return feedback.data.content;
  };
  write(102, '灯不亮');
  write(101, '门打不开');
  const release = sandbox().holdReplies('work-order/add');
  const sending = ignoreFailure(feedback.submit());
  await settled();
  expect([at(102), feedback.isSending]).toEqual(['灯不亮', false]);
  release();
  await sending;
  expect(sandbox().sent('work-order/add')).toMatchObject([
    { params: { stadium_id: '101', content: '门打不开' } },
  ]);
  expect([at(101), at(102)]).toEqual(['', '灯不亮']);
  await rootStore.init.afterLogout();
  expect(at(102)).toBe('');
});

test("new feedback doesn't count as a repeat if the user left the screen while the previous one was being sent", async () => {
  signInAs(sandbox(), 1);
  const { alert, feedback, stadium } = rootStore;
  stadium.setInfo({ id: 101 });
  const confirmSpy = jest.spyOn(alert, 'confirm').mockResolvedValue(false);
  for (const content of ['灯不亮', '门打不开']) {
    showScreens('Feedback');
    Object.assign(feedback.data, { category_id: 1, content });
    const release = sandbox().holdReplies('work-order/add');
    const sending = ignoreFailure(feedback.submit());
    await settled();
    showScreens('BillDetail');
    release();
    await sending;
  }
  expect([confirmSpy.mock.calls, sandbox().sent('work-order/add').length]).toEqual([[], 2]);
});

test('feedback that is typed right after the start stays when the venue has loaded', () => {
  signInAs(sandbox(), 1);
  const { feedback, stadium } = rootStore;
  stadium.setInfo();
  feedback.data.content = '灯不亮';
  stadium.setInfo({ id: 101 });
  expect(feedback.data.content).toBe('灯不亮');
});
