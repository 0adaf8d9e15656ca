import type { HeaderOptions } from '@/components/screen/header';
import { type Load, page } from '@/components/screen/page';
import { underMembers } from '../underMembers';

const memberPage = (load: Load, title: string, header?: HeaderOptions, step?: boolean) =>
  page(load, title, { ...underMembers(title), header, step });
/** Says that a message has gone out. */
const pushed = (load: Load, header?: HeaderOptions) => memberPage(load, '球友精准营销', header, true);

const fromContact = () => import('./FromContactPage');
const noWayBack = { gesturesEnabled: false, headerLeft: null };

/** Adding several members at once, and the end of a message to several. */
export const batchRoutes = {
  StadiumInfoSettingVipMultiAdd: memberPage(
    () => import('./MultiAddPage'),
    '会员添加信息确认',
    undefined,
    true,
  ),
  StadiumInfoSettingVipAddFromContact: memberPage(fromContact, '从通讯录添加'),
  StadiumInfoSettingVipAddFromContactWhile: memberPage(fromContact, '从通讯录添加'),
  StadiumInfoSettingVipUploadContactCustomer: memberPage(() => import('./ServicePage'), '平台客服导入', {
    gesturesEnabled: false,
  }),
  StadiumInfoSettingVipPhoto: memberPage(() => import('./PhotoPage'), '拍照上传'),
  StadiumInfoSettingVipExample: memberPage(() => import('./ExamplePage'), '操作示例'),

  StadiumInfoSettingVipPushSucceed: pushed(() => import('../push/PushSucceedPage')),
  StadiumInfoSettingVipPushSucceedGuide: pushed(() => import('../push/PushGuidePage'), noWayBack),
  StadiumInfoSettingVipPushSucceedGuideIntro: pushed(() => import('../push/PushGuideDonePage'), noWayBack),
};
