import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { investmentStatement } from '@/stores/signing/signInvestment';
import { signInAs, useSandbox } from '../../../../sandbox/testing';
import { createInvestmentAgreement } from './investment';

const sandbox = useSandbox();
assembleStores();
const { stadium, stadiumAIProject: project } = rootStore;

function enterVenue(detail = {}) {
  signInAs(sandbox());
  const { name, addr, apply_id } = sandbox().world.venue(102)!;
  stadium.setInfo({ id: 102, name, addr, apply_id, detail });
}

it.each([
  [600_000, '6000'],
  [1_000_000, '7000'],
  [1_234_567, '8641.969'],
  [undefined, '6000'],
])(
  'if the labour costs were first %s fen, the agreement states %s yuan',
  async (members_payment_first, yuan) => {
    enterVenue({ members_payment_first });
    const { data } = await createInvestmentAgreement();
    expect(data).toBeGreaterThan(0);
    expect(project.step).toBe(0);
    const [{ params }] = sandbox().sent('stadium/saveinvestmentagreementcontent');
    expect(params).toMatchObject({ members_payment: yuan, festivals: '[[3,"春节"],[1,"元旦"]]' });
  },
);

it('the agreement leaves out a closure without data', async () => {
  enterVenue();
  const data = [null, { days: 3, festival: '春节' }, { days: 1, festival: null }];
  sandbox().reply('closure-time-setting/list', { code: 200, data });
  await createInvestmentAgreement();
  const [{ params }] = sandbox().sent('stadium/saveinvestmentagreementcontent');
  expect(params.festivals).toBe('[[3,"春节"],[1,""]]');
});

it('the agreement is not written if the venue changes before its project has been created', async () => {
  signInAs(sandbox());
  stadium.setInfo({ id: 102 });
  const release = sandbox().holdReplies('project/add');
  const writing = createInvestmentAgreement();
  stadium.setInfo({ id: 101 });
  release();
  await expect(writing).rejects.toMatchObject({ stale: true });
  expect(sandbox().sent('stadium/saveinvestmentagreementcontent')).toEqual([]);
});

it.each(['closure-time-setting/list', 'stadium/schedule', 'stadium-enter-apply/current'])(
  'the agreement is not written if %s fails to load',
  async (path) => {
    signInAs(sandbox());
    stadium.setInfo({ id: 102 });
    sandbox().reply(path, { code: 500, message: '服务器忙' });
    await expect(createInvestmentAgreement()).rejects.toMatchObject({ message: '服务器忙' });
    expect(sandbox().sent('stadium/saveinvestmentagreementcontent')).toEqual([]);
  },
);

describe('for a venue other than that of the latest application', () => {
  const record = 'stadium-manager/info-record';
  const savedAgreements = () => sandbox().sent('stadium/saveinvestmentagreementcontent');
  const open = () => {
    signInAs(sandbox(), 5);
    stadium.setInfo({ id: 105, apply_id: 705, name: '新星羽毛球馆', addr: '来广营西路105号' });
  };

  it("names the parties from the platform's record of the venue", async () => {
    open();
    await createInvestmentAgreement();
    expect(savedAgreements()).toMatchObject([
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
    const failure = await createInvestmentAgreement().catch((cause) => cause);
    expect([failure.code, failure.message]).toEqual([undefined, expect.stringContaining('缺少甲方')]);
    expect([savedAgreements(), sandbox().sent('project/add')]).toEqual([[], []]);
    expect(investmentStatement()).toMatch(/^本人“孙丽华”/);
  });
});
