import { page } from '@/components/screen/page';
import { underMembers } from '../underMembers';
import type { CardDetailParams } from './CardDetailPage';
import type { CardInputParams } from './CardInputPage';
import type { CardRightsParams } from './CardRightsPage';

/** Each is opened with its member, so no address leads there. */
const ofMember = (label: string) => ({
  ...underMembers(label),
  step: true,
  header: { gesturesEnabled: false },
});

export const heldCardRoutes = {
  StadiumInfoSettingVipCardInput: page<CardInputParams>(
    () => import('./CardInputPage'),
    '设置会员卡',
    ofMember('导入会员卡'),
  ),
  StadiumInfoSettingVipCardEditDate: page<CardRightsParams>(
    () => import('./CardRightsPage'),
    '编辑权益',
    ofMember('编辑会员权益'),
  ),
  StadiumInfoSettingVipCardDetail: page<CardDetailParams>(
    () => import('./CardDetailPage'),
    '会员卡详情',
    ofMember('会员卡详情'),
  ),
};
