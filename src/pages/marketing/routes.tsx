import { headerPart, page } from '@/components/screen/page';
import type { GuideParams } from '@/pages/members/push/guideStage';
import type { ContactPickParams } from './posters/ContactPickPage';
import type { PosterParams } from './posters/sendPoster';

const Rules = headerPart(() => import('./push/RulesAction'));
const Submit = headerPart(() => import('./SubmitAction'));

const key = 'stadium-promotion';
const fixedTitle = { fixedTitle: true };

/** Route options shared by the message form and the first page of its tutorial. */
const push = { label: '首页 - 球友精准营销', key, header: { right: <Rules /> } };

/** Posters and messages for recruiting players. */
export const marketingRoutes = {
  TemplatePickPage: page<PosterParams>(() => import('./posters/TemplatePickPage'), '专属推广海报', {
    label: '首页 - 模板分享',
    key,
    address: ['is_ai', 'actionLogTitle', 'actionLogSecondTitle'],
  }),
  ContactPickPage: page<ContactPickParams>(() => import('./posters/ContactPickPage'), '通讯录', {
    label: '首页 - 通讯录',
    guard: true,
    step: true,
    header: fixedTitle,
  }),
  TemplateSmsSendSuccessPage: page(() => import('./posters/TemplateSmsSendSuccessPage'), '短信发送成功', {
    label: '首页 - 短信发送成功',
    guard: true,
    step: true,
    header: fixedTitle,
  }),

  PrecisionMarketingPage: page(() => import('./push/PrecisionMarketingPage'), '球友精准营销', push),
  PrecisionMarketingGuidePage: page<GuideParams>(
    () => import('./push/PrecisionMarketingGuidePage'),
    '球友精准营销',
    { ...push, unkept: 'onOneKeyCreateQRCodeIntro' },
  ),

  // No screen opens `StadiumPlayerMarketingPage` or `SalesPromotion`: only links can.
  StadiumPlayerMarketingPage: page(() => import('./push/StadiumPlayerMarketingPage'), '球友精准营销', {
    guard: true,
    header: push.header,
  }),
  SalesPromotion: page(() => import('./SalesPromotionPage'), '营销推广', {
    guard: true,
    header: { right: <Submit /> },
  }),
};
