import { page } from '@/components/screen/page';

const guard = true;

/** Screens of the AI services, opened from the AI tab and the home screen. */
export const aiServiceRoutes = {
  NewServiceAI: page(() => import('./CourtServicePage'), 'AI片场服务', {
    label: '首页 - AI片场服务',
    key: 'stadium-ai-robot',
    light: true,
  }),
  BusinessTime: page(() => import('./AddedTimesPage'), '营业时间', { label: '首页 - 营业时间', guard }),
  KoRobotAgree: page(() => import('./RobotAgreePage'), '', { label: '首页 - Kiko机器人协议', guard }),
  AIBusinessRobot: page(() => import('./MarketingRobotPage'), 'AI营销机器人', {
    label: '首页 - AI营销机器人',
    guard,
  }),
  PlayerGather: page(() => import('./GatherPage'), '球友集合列表', {
    label: '首页 - 球友互动',
    key: 'stadium-friendship',
  }),
  SupervisorList: page(() => import('./CamerasPage'), '监控列表', {
    label: '首页 - 监控列表',
    key: 'stadium-monitor',
  }),
};
