import { page } from '@/components/screen/page';

/** Over the home, which shines through. Signed in, everybody may open them. */
const overHome = { seeThrough: true, header: { gesturesEnabled: false } };
const walkthrough = () => import('./WalkthroughPage');

/** What leads a new venue through its first campaign. */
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
