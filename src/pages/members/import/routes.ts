import type { HeaderOptions } from '@/components/screen/header';
import { type ModuleLoader, page } from '@/components/screen/page';
import type { ImportRow } from '@/stores/members/memberService';
import { memberPageOptions } from '../memberPageOptions';
import type { GuideParams } from '../push/guideStage';
import type { ContactParams } from './FromContactPage';

const memberPage = <Params extends object>(
  load: ModuleLoader,
  title: string,
  header?: HeaderOptions,
  step?: boolean,
) => page<Params>(load, title, { ...memberPageOptions(title), header, step });
/** Defines a page that is shown after a marketing message has been sent. */
const pushResultPage = <Params extends object>(load: ModuleLoader, header?: HeaderOptions) =>
  memberPage<Params>(load, '球友精准营销', header, true);

const fromContact = () => import('./FromContactPage');
const noBackHeader = { gesturesEnabled: false, headerLeft: null };

/** Screens for adding several members at once, and those shown after a marketing message has been sent. */
export const batchRoutes = {
  StadiumInfoSettingVipMultiAdd: memberPage<{ memberList: ImportRow[] }>(
    () => import('./MultiAddPage'),
    '会员添加信息确认',
    undefined,
    true,
  ),
  StadiumInfoSettingVipAddFromContact: memberPage<ContactParams>(fromContact, '从通讯录添加'),
  StadiumInfoSettingVipAddFromContactWhile: memberPage<ContactParams>(fromContact, '从通讯录添加'),
  StadiumInfoSettingVipUploadContactCustomer: memberPage<{ callback?: unknown }>(
    () => import('./ServicePage'),
    '平台客服导入',
    {
      gesturesEnabled: false,
    },
  ),
  StadiumInfoSettingVipPhoto: memberPage(() => import('./PhotoPage'), '拍照上传'),
  StadiumInfoSettingVipExample: memberPage<{ callback?: unknown }>(() => import('./ExamplePage'), '操作示例'),

  StadiumInfoSettingVipPushSucceed: pushResultPage(() => import('../push/PushSucceedPage')),
  StadiumInfoSettingVipPushSucceedGuide: pushResultPage<GuideParams>(
    () => import('../push/PushGuidePage'),
    noBackHeader,
  ),
  StadiumInfoSettingVipPushSucceedGuideIntro: pushResultPage<GuideParams>(
    () => import('../push/PushGuideDonePage'),
    noBackHeader,
  ),
};
