import { page } from '@/components/page';

const application = '申请「安装AI机器人」';
const stepLink = page(() => import('./wizard/StepLink'), application);
const examples = page(() => import('./CertificateExamplePage'), '证件范例');

/** A venue's way onto the platform: its application, and what follows until it is approved. */
export const applyRoutes = {
  // The application
  ApplyIndexPage: page(() => import('./ApplyIndexPage'), application, { label: undefined }),
  StadiumApplyManage: stepLink,
  ApplyStadiumInfoPage: stepLink,
  ApplyBusinessPage: stepLink,
  ApplyQualificationPage: stepLink,
  ApplyAgreePage: stepLink,
  StadiumApplyCertificateExample: examples,
  ApplyCertificateExamplePage: examples,
  // Only for the empty application that the entry home has loaded
  CreateStadiumPage: page(() => import('./CreateStadiumPage'), '创建场馆', { label: undefined, step: true }),
};
