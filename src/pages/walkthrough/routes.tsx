import { page } from '@/components/screen/page';

/** The pages cover the home screen, which remains visible behind them. Every signed-in user may open them. */
const overHome = { seeThrough: true, header: { gesturesEnabled: false } };
const walkthrough = () => import('./WalkthroughPage');

/** Pages that lead a new venue through its first sales campaign. */
export const playerImportRoutes = {
  JoinApplySucceedPage: page<{ callback: () => unknown }>(() => import('./JoinApplySucceedPage'), null, {
    ...overHome,
    label: '申请入驻成功',
    step: true,
  }),
  PlayerImportIntroPage: page<{ step: number }>(walkthrough, null, {
    ...overHome,
    label: '专项运营-zuvek机器人介绍',
    step: true,
  }),
  PlayerImportIntroTemplatePage: page<{ step: number }>(walkthrough, null, {
    ...overHome,
    label: '专项运营-后台触发',
    step: true,
  }),
  PlayerImportDialogPage: page<{ fromPage: string }>(() => import('./PlayerImportDialogPage'), null, {
    ...overHome,
    label: '专项运营',
    address: ['fromPage'],
  }),
};
