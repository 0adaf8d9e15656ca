import { page } from '@/components/screen/page';
import { contactAction } from '@/components/service/contactAction';
import type { SubmitLog } from '@/stores/apply/applyService';
import { applicationKey } from '@/stores/core/enter';
import type { TakenVideo } from '@/stores/signing/VideoUpload';
import type { EntryParams } from '../entry/EntryHomePage';
import type { ApplySucceedParams } from './ApplySucceedPage';
import type { FeaturesParams } from './OpenedFeaturesPage';
import { toEntryHome } from './toEntryHome';
import type { WizardParams } from './wizard/Wizard';

const application = '申请「安装AI机器人」';
/** What staff need to be let into it. Screens that load an application ask at its own venue. */
const key = applicationKey;
/** The wizard says itself what it logs. */
const wizard = { label: undefined, header: { right: contactAction } };
const stepLink = page(() => import('./wizard/StepLink'), application);
const video = page(() => import('./ApplyVideoSignPage'), '视频签约', { label: undefined });
const examples = page(() => import('./CertificateExamplePage'), '证件范例');

/** Nothing leads back into what is over but the button at the foot. */
const last = { key, step: true, header: { right: contactAction, hiddenBackVisible: true } };
const submitted = page<ApplySucceedParams>(() => import('./ApplySucceedPage'), application, last);

/** A venue's way onto the platform: its application, and what follows until it is approved. */
export const applyRoutes = {
  IntroIndexUnEntryPage: page<EntryParams>(() => import('../entry/EntryHomePage'), null, { step: true }),
  // Only for the empty application that the entry home has loaded
  CreateStadiumPage: page<WizardParams>(() => import('./CreateStadiumPage'), '创建场馆', {
    ...wizard,
    step: true,
  }),
  CreateStadiumSuccessPage: page<{ submitData?: SubmitLog }>(
    () => import('./CreateStadiumSuccessPage'),
    '创建场馆',
    { ...last, key: undefined },
  ),
  // The application
  ApplyIndexPage: page<WizardParams>(() => import('./ApplyIndexPage'), application, {
    ...wizard,
    address: ['selectedPage'],
  }),
  StadiumApplyManage: stepLink,
  ApplyStadiumInfoPage: stepLink,
  ApplyBusinessPage: stepLink,
  ApplyQualificationPage: stepLink,
  ApplyAgreePage: stepLink,
  ApplyVideoSignPage: video,
  StadiumApplyManageSignVideo: video,
  ApplyVideoSignNewPage: page(() => import('./ApplyVideoSignNewPage'), '视频签约', { label: undefined }),
  ApplyVideoSignCheckPage: page<{ video: TakenVideo }>(
    () => import('./ApplyVideoSignCheckPage'),
    '视频签约',
    {
      label: undefined,
      step: true,
    },
  ),
  BookingEnterAgree: page(() => import('./EntryAgreePage'), '订场平台入驻协议', { key }),
  StadiumApplyCertificateExample: examples,
  ApplyCertificateExamplePage: examples,
  // What follows it
  ApplySucceedPage: submitted,
  StadiumApplyManageSubmitSucceed: submitted,
  ApplySucceedWithNoticeStaffPage: page<{ stadiumId: number }>(
    () => import('./InstallRequestPage'),
    application,
    {
      key,
      step: true,
      header: { right: contactAction, onBack: () => toEntryHome() },
    },
  ),
  ApplyCheckSuccessOpenedActionPage: page<FeaturesParams>(() => import('./OpenedFeaturesPage'), null, {
    address: ['optType'],
  }),
  ApplySucceedForInstallPage: page<{ stadiumId: number }>(
    () => import('./InstallComingPage'),
    '安装AI机器人',
    last,
  ),
};
