import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { settled, showScreens, signedIn, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();

test('what is written about one venue goes out for it alone, and is gone with its writer', async () => {
  signedIn(sandbox(), 1);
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
  const release = sandbox().hold('work-order/add');
  const sending = quietly(feedback.submit());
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

test('whoever was elsewhere when it went out writes another one, not the same again', async () => {
  signedIn(sandbox(), 1);
  const { alert, feedback, stadium } = rootStore;
  stadium.setInfo({ id: 101 });
  const asked = jest.spyOn(alert, 'confirm').mockResolvedValue(false);
  for (const content of ['灯不亮', '门打不开']) {
    showScreens('Feedback');
    Object.assign(feedback.data, { category_id: 1, content });
    const release = sandbox().hold('work-order/add');
    const sending = quietly(feedback.submit());
    await settled();
    showScreens('BillDetail');
    release();
    await sending;
  }
  expect([asked.mock.calls, sandbox().sent('work-order/add').length]).toEqual([[], 2]);
});

test("what is written right after the start stays when the venue's record comes", () => {
  signedIn(sandbox(), 1);
  const { feedback, stadium } = rootStore;
  stadium.setInfo();
  feedback.data.content = '灯不亮';
  stadium.setInfo({ id: 101 });
  expect(feedback.data.content).toBe('灯不亮');
});
