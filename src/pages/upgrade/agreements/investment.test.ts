import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { investmentStatement } from '@/stores/signing/signInvestment';
import { signedIn, useSandbox } from '../../../../sandbox/testing';
import { writeInvestment } from './investment';

const sandbox = useSandbox();
assembleStores();
const { stadium, stadiumAIProject: project } = rootStore;

function enter(detail = {}) {
  signedIn(sandbox());
  const { name, addr, apply_id } = sandbox().world.venue(102)!;
  stadium.setInfo({ id: 102, name, addr, apply_id, detail });
}

it.each([
  [600_000, '6000'],
  [1_000_000, '7000'],
  [1_234_567, '8641.969'],
  [undefined, '6000'],
])('with %s fen paid in at first the agreement names %s yuan', async (members_payment_first, yuan) => {
  enter({ members_payment_first });
  const { data } = await writeInvestment();
  expect(data).toBeGreaterThan(0);
  expect(project.step).toBe(0);
  const [{ params }] = sandbox().sent('stadium/saveinvestmentagreementcontent');
  expect(params).toMatchObject({ members_payment: yuan, festivals: '[[3,"春节"],[1,"元旦"]]' });
});

it('names no closure that the servers have lost', async () => {
  enter();
  const data = [null, { days: 3, festival: '春节' }, { days: 1, festival: null }];
  sandbox().reply('closure-time-setting/list', { code: 200, data });
  await writeInvestment();
  const [{ params }] = sandbox().sent('stadium/saveinvestmentagreementcontent');
  expect(params.festivals).toBe('[[3,"春节"],[1,""]]');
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

describe('for a venue that is not the one applied for last', () => {
  const record = 'stadium-manager/info-record';
  const written = () => sandbox().sent('stadium/saveinvestmentagreementcontent');
  const open = () => {
    signedIn(sandbox(), 5);
    stadium.setInfo({ id: 105, apply_id: 705, name: '新星羽毛球馆', addr: '来广营西路105号' });
  };

  it('names the parties that the platform knows of it', async () => {
    open();
    await writeInvestment();
    expect(written()).toMatchObject([
      { params: { party_a: '北京新星羽毛球馆有限公司', legal_representative: '孙丽华' } },
    ]);
    expect(investmentStatement()).toMatch(/^本人“孙丽华”/);
  });

  it.each([
    { code: 200, message: '', data: { legal_representative: '孙丽华' } },
    { code: 400, message: '无记录' },
  ])('saves nothing while a party is missing', async (reply) => {
    open();
    sandbox().reply(record, reply);
    const failure = await writeInvestment().catch((cause) => cause);
    expect([failure.code, failure.message]).toEqual([undefined, expect.stringContaining('缺少甲方')]);
    expect([written(), sandbox().sent('project/add')]).toEqual([[], []]);
    expect(investmentStatement()).toMatch(/^本人“孙丽华”/);
  });
});
