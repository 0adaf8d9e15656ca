import { page } from '@/components/screen/page';
import { memberPageOptions } from '../memberPageOptions';
import type { CardDetailParams } from './CardDetailPage';
import type { CardInputParams } from './CardInputPage';
import type { CardRightsParams } from './CardRightsPage';

/**
 * Returns the route options of a page that no link or URL can open, because it takes the member's record as a
 * parameter.
 */
const cardPageOptions = (label: string) => ({
  ...memberPageOptions(label),
  step: true,
  header: { gesturesEnabled: false },
});

export const memberCardRoutes = {
  StadiumInfoSettingVipCardInput: page<CardInputParams>(
    () => import('./CardInputPage'),
    '设置会员卡',
    cardPageOptions('导入会员卡'),
  ),
  StadiumInfoSettingVipCardEditDate: page<CardRightsParams>(
    () => import('./CardRightsPage'),
    '编辑权益',
    cardPageOptions('编辑会员权益'),
  ),
  StadiumInfoSettingVipCardDetail: page<CardDetailParams>(
    () => import('./CardDetailPage'),
    '会员卡详情',
    cardPageOptions('会员卡详情'),
  ),
};
