import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { signedIn, useSandbox } from '../../../../sandbox/testing';
import { writeInvestment } from './investment';

const sandbox = useSandbox();
assembleStores();
const { stadium, stadiumAIProject: project } = rootStore;

it.each([
  [600_000, '6000'],
  [1_000_000, '7000'],
  [1_234_567, '8641.969'],
  [undefined, '6000'],
])('with %s fen paid in at first the agreement names %s yuan', async (members_payment_first, yuan) => {
  signedIn(sandbox());
  stadium.setInfo({ id: 102, detail: { members_payment_first } });
  const { data } = await writeInvestment();
  expect(data).toBeGreaterThan(0);
  expect(project.step).toBe(0);
  const [{ params }] = sandbox().sent('stadium/saveinvestmentagreementcontent');
  expect(params).toMatchObject({ members_payment: yuan, festivals: '[[3,"春节"],[1,"元旦"]]' });
});

it('is not written for a venue that was left before it has entered', async () => {
  signedIn(sandbox());
  stadium.setInfo({ id: 102 });
  const release = sandbox().hold('project/add');
  const writing = writeInvestment();
  stadium.setInfo({ id: 101 });
  release();
  await expect(writing).rejects.toMatchObject({ stale: true });
  expect(sandbox().sent('stadium/saveinvestmentagreementcontent')).toEqual([]);
});

it.each(['closure-time-setting/list', 'stadium/schedule', 'stadium-enter-apply/current'])(
  'is not written while %s can’t be read',
  async (path) => {
    signedIn(sandbox());
    stadium.setInfo({ id: 102 });
    sandbox().reply(path, { code: 500, message: '服务器忙' });
    await expect(writeInvestment()).rejects.toMatchObject({ message: '服务器忙' });
    expect(sandbox().sent('stadium/saveinvestmentagreementcontent')).toEqual([]);
  },
);
