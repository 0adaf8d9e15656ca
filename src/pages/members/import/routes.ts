import type { HeaderOptions } from '@/components/screen/header';
import { type Load, page } from '@/components/screen/page';
import type { ImportRow } from '@/stores/members/memberService';
import type { GuideParams } from '../push/guideStage';
import { underMembers } from '../underMembers';
import type { ContactParams } from './FromContactPage';

const memberPage = <Params extends object>(
  load: Load,
  title: string,
  header?: HeaderOptions,
  step?: boolean,
) => page<Params>(load, title, { ...underMembers(title), header, step });
/** Says that a message has gone out. */
const pushed = <Params extends object>(load: Load, header?: HeaderOptions) =>
  memberPage<Params>(load, '球友精准营销', header, true);

const fromContact = () => import('./FromContactPage');
const noWayBack = { gesturesEnabled: false, headerLeft: null };

/** Adding several members at once, and the end of a message to several. */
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

  StadiumInfoSettingVipPushSucceed: pushed(() => import('../push/PushSucceedPage')),
  StadiumInfoSettingVipPushSucceedGuide: pushed<GuideParams>(
    () => import('../push/PushGuidePage'),
    noWayBack,
  ),
  StadiumInfoSettingVipPushSucceedGuideIntro: pushed<GuideParams>(
    () => import('../push/PushGuideDonePage'),
    noWayBack,
  ),
};
