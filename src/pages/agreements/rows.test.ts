import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { investment, residence } from '@/stores/venue/agreementCodes';
import { signInAs, useSandbox } from '../../../sandbox/testing';
import { openAgreement, signingTextOf } from './rows';

const sandbox = useSandbox();
assembleStores();
const { stadium, nav } = rootStore;
const navigate = jest.spyOn(nav, 'navigate').mockImplementation();

beforeEach(() => {
  signInAs(sandbox(), 1);
  navigate.mockClear();
});

it.each([
  [residence, 0, 2, '待签约', 'VideoAgreePage'],
  [residence, undefined, 2, '待签约', 'VideoAgreePage'],
  [investment, '1', 2, '需要视频签约', 'VideoAgreePage'],
  [residence, 2, 2, '审核中', 'Web'],
  [residence, 3, 2, undefined, 'Web'],
  [residence, 4, 2, '审核不通过', 'VideoAgreePage'],
  ['stadium_ai_cooperation_agreement', 0, 2, undefined, 'Web'],
  [residence, 0, 0, undefined, 'Web'],
])(
  'the agreement %s in state %s, at a venue in state %s, is marked %s and opens %s',
  (agreement_code, status, apply_status, text, route) => {
    stadium.setInfo({ id: 101, apply_status });
    const row = { agreement_code, audit_status: status as number };
    openAgreement(row, () => {});
    expect([signingTextOf(row), navigate.mock.calls[0][0]]).toEqual([text, route]);
  },
);

const [first, second, never] = ['2024-03-01 09:00:00', '2025-01-02 10:30:00', '0000-00-00 00:00:00'];

it.each([
  [first, second, { isAgree: true, doubleAgree: true, info: { min_agree_time: first, agree_time: second } }],
  [never, second, { isAgree: true, doubleAgree: false, info: { agree_time: second } }],
  [first, '', { isAgree: true, doubleAgree: false, info: { agree_time: first } }],
  [first, never, { isAgree: true, doubleAgree: false, info: { agree_time: first } }],
  ['', never, { isAgree: false, doubleAgree: false }],
])(
  'the acceptance receipt of an agreement with the times %j and %j',
  (min_agree_time, agree_time, receipt) => {
    openAgreement({ id: 1, min_agree_time, agree_time }, () => {});
    expect(navigate.mock.calls).toMatchObject([['Web', receipt]]);
  },
);
