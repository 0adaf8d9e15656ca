import { contactAction } from '@/components/contactAction';
import { page } from '@/components/page';

/** The way from an ordinary venue to an AI venue. */
export const stadiumInfoSettingAIRoutes = {
  StadiumInfoSettingAIInvestProgress: page(() => import('./ProgressPage'), 'AI场馆值守机器人', {
    guard: true,
    label: '智能场馆投资合作进度',
    header: { right: contactAction },
  }),
};
