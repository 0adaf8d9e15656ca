import type { ActionLog } from 'kovan-util/actionLog';
import { createElement } from 'react';
import { saveHeader } from '@/components/fieldEditor/saveHeader';
import { headerPart, page } from '@/components/screen/page';
import { contactAction } from '@/components/service/contactAction';
import type { GroundEntry } from '@/stores/venue/business/types';
import type { GroundSettingParams } from './business/GroundSettingPage';
import type { StadiumManageBusinessInfoParams } from './business/StadiumManageBusinessInfoPageNew';

const Preview = headerPart(() => import('./manage/PreviewButton'));

export const stadiumManageRoutes = {
  // The page for managing the venue, and pages whose changes need no review
  StadiumManagePage: page<{ actionLog?: ActionLog }>(() => import('./manage/StadiumManagePage'), '场馆管理', {
    key: 'stadium-info',
    header: { right: createElement(Preview) },
  }),
  StadiumManageAnnouncePage: page(() => import('./manage/AnnouncePage'), '场馆公告', {
    label: '场馆管理 - 公告',
    key: 'stadium-info',
  }),
  StadiumManageUploadAttachment: page(() => import('./manage/AttachmentsPage'), '其他附件', {
    label: '场馆管理 - 附件',
    key: 'stadium-info',
  }),
  StadiumManageNicknameAndAvatarPage: page(
    () => import('./manage/NicknameAndAvatarPage'),
    '馆长昵称与头像设置',
    {
      label: '场馆管理 - 馆长昵称与头像设置',
      key: 'stadium-info',
    },
  ),
  StadiumManageNicknamePage: page(() => import('./manage/NicknamePage'), '设置昵称', {
    label: '场馆管理 - 馆长昵称与头像设置',
    key: 'stadium-info',
    header: saveHeader,
  }),
  // Courts and prices
  StadiumManageBusinessInfoPage: page(() => import('./business/StadiumManageBusinessInfoPage'), '营业信息', {
    key: 'stadium-info',
    label: '场馆管理 - 营业信息',
  }),
  StadiumManageBusinessInfoPageNew: page<StadiumManageBusinessInfoParams>(
    () => import('./business/StadiumManageBusinessInfoPageNew'),
    '营业信息',
    {
      key: 'stadium-info',
      label: '场馆管理 - 营业信息',
      unkept: 'refreshBusinessInfo',
    },
  ),
  StadiumManageGroundPage: page<{ grounds: GroundEntry[] }>(
    () => import('./business/StadiumManageGroundPage'),
    '片场编号',
    {
      key: 'stadium-info',
      label: '场馆管理 - 片场管理',
    },
  ),
  GroundSettingPage: page<GroundSettingParams>(() => import('./business/GroundSettingPage'), '片场编号编辑', {
    label: undefined,
    unkept: 'grounds',
  }),
  // Pages whose changes the platform reviews
  StadiumManageStadiumInfoPage: page<{ actionLog?: ActionLog }>(
    () => import('./papers/StadiumInfoPage'),
    '场馆信息',
    {
      key: 'stadium-info',
      label: '场馆管理 - 场馆基本信息',
      header: { right: contactAction },
    },
  ),
  StadiumManageQualificationPage: page(() => import('./papers/QualificationPage'), '经营资质', {
    key: 'stadium-qualification',
    label: '场馆管理 - 经营资质',
  }),
  StadiumManageUploadImagePage: page(() => import('./papers/PhotosPage'), '场馆形象', {
    key: 'stadium-info',
    label: '场馆管理 - 场馆照片',
    header: { right: contactAction },
  }),
  // The AI box
  StadiumManageWorkstationPage: page(() => import('./box/StadiumManageWorkstationPage'), 'AI体育盒子押金'),
  StadiumManageAIPage: page(() => import('./box/StadiumManageAIPage'), 'AI体育盒子购买'),
};
