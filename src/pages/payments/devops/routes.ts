import { page } from '@/components/screen/page';

/** These pages have permission keys, but don't check them: all staff may pay for the maintenance service. */
export const devopsRoutes = {
  StadiumDevopsOrder: page(() => import('./OrderPage'), '运维服务', { key: 'devops-order', guard: false }),
  StadiumDevopsSucceed: page<{ tradeno: string }>(() => import('./SucceedPage'), '支付成功', {
    key: 'devops-succeed',
    guard: false,
    step: true,
  }),
  StadiumDevopsRecord: page(() => import('./RecordPage'), '缴费记录', { key: 'devops-record', guard: false }),
};
