import { page } from '@/components/screen/page';
import { contactAction } from '@/components/service/contactAction';
import { toEntryHome } from './toEntryHome';

const application = '申请「安装AI机器人」';
/** The wizard says itself what it logs. */
const wizard = { label: undefined, header: { right: contactAction } };
const stepLink = page(() => import('./wizard/StepLink'), application);
const video = page(() => import('./ApplyVideoSignPage'), '视频签约', { label: undefined });
const examples = page(() => import('./CertificateExamplePage'), '证件范例');

/** Nothing leads back into what is over but the button at the foot. */
const last = { step: true, header: { right: contactAction, hiddenBackVisible: true } };
const submitted = page(() => import('./ApplySucceedPage'), application, last);

/** A venue's way onto the platform: its application, and what follows until it is approved. */
export const applyRoutes = {
  IntroIndexUnEntryPage: page(() => import('../entry/EntryHomePage'), null, { step: true }),
  // Only for the empty application that the entry home has loaded
  CreateStadiumPage: page(() => import('./CreateStadiumPage'), '创建场馆', { ...wizard, step: true }),
  CreateStadiumSuccessPage: page(() => import('./CreateStadiumSuccessPage'), '创建场馆', last),
  // The application
  ApplyIndexPage: page(() => import('./ApplyIndexPage'), application, wizard),
  StadiumApplyManage: stepLink,
  ApplyStadiumInfoPage: stepLink,
  ApplyBusinessPage: stepLink,
  ApplyQualificationPage: stepLink,
  ApplyAgreePage: stepLink,
  ApplyVideoSignPage: video,
  StadiumApplyManageSignVideo: video,
  ApplyVideoSignNewPage: page(() => import('./ApplyVideoSignNewPage'), '视频签约', { label: undefined }),
  ApplyVideoSignCheckPage: page(() => import('./ApplyVideoSignCheckPage'), '视频签约', {
    label: undefined,
    step: true,
  }),
  BookingEnterAgree: page(() => import('./EntryAgreePage'), '订场平台入驻协议', { guard: true }),
  StadiumApplyCertificateExample: examples,
  ApplyCertificateExamplePage: examples,
  // What follows it
  ApplySucceedPage: submitted,
  StadiumApplyManageSubmitSucceed: submitted,
  ApplySucceedWithNoticeStaffPage: page(() => import('./InstallRequestPage'), application, {
    step: true,
    header: { right: contactAction, onBack: () => toEntryHome() },
  }),
  ApplyCheckSuccessOpenedActionPage: page(() => import('./OpenedFeaturesPage'), null),
  ApplySucceedForInstallPage: page(() => import('./InstallComingPage'), '安装AI机器人', last),
};
