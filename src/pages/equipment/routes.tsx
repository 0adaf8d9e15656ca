import { saveHeader } from '@/components/fieldEditor/saveHeader';
import { page } from '@/components/screen/page';
import { stadiumEntryAuthorizationRoutes } from './entry/routes';
import type { OffPeriodParams } from './lights/OffPeriodPage';
import { recordRoutes } from './records/routes';

/**
 * Routes of a venue's doors, courts and lights, its entry authorisations, and the records of staff and
 * equipment.
 */
export const manageLocateRoutes = {
  AIDoor: page(() => import('./doors/DoorPage'), 'AI智能门', { key: 'stadium-ai-door' }),
  AIDoorTimeSetting: page(() => import('./doors/OpenTimesPage'), '设置长开关门时间', {
    label: 'AI智能门-时间设置',
    key: 'stadium-ai-door',
    step: true,
  }),
  AIOpenCloseGround: page(() => import('./doors/CourtsPage'), 'AI开闭场', { guard: true }),
  AIGroundLight: page(() => import('./lights/GroundLightsPage'), '智慧片场灯', {
    key: 'stadium-ai-lighting',
  }),
  AIGroundLightDetail: page<{ id: number; assist_status: number }>(
    () => import('./lights/GroundLightPage'),
    '智慧路灯',
    {
      label: '智慧片场灯 - 详情',
      key: 'stadium-ai-lighting',
      step: true,
    },
  ),
  AIRoadLight: page(() => import('./lights/RoadLightsPage'), '智慧路灯', { key: 'stadium-ai-streetlight' }),
  AIRoadLightDetail: page<{ id: number }>(() => import('./lights/RoadLightPage'), '智慧路灯', {
    label: '智慧路灯 - 详情',
    key: 'stadium-ai-streetlight',
    needs: 'id',
  }),
  AIRoadLightDetailSetting: page<OffPeriodParams>(() => import('./lights/OffPeriodPage'), '智慧路灯', {
    key: 'stadium-ai-streetlight',
    step: true,
  }),
  AILightDesc: page<{ id: number }>(() => import('./lights/RemarkPage'), '备注', {
    guard: true,
    needs: 'id',
    header: saveHeader,
  }),
  ...recordRoutes,
  ...stadiumEntryAuthorizationRoutes,
};
