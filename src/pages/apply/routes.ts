import { page } from '@/components/screen/page';
import { contactAction } from '@/components/service/contactAction';
import type { SubmitLog } from '@/stores/apply/applyService';
import { applicationPermission } from '@/stores/core/enter';
import type { RecordedVideo } from '@/stores/signing/VideoUpload';
import type { EntryParams } from '../entry/EntryHomePage';
import type { ApplySucceedParams } from './ApplySucceedPage';
import type { FeaturesParams } from './OpenedFeaturesPage';
import { toEntryHome } from './toEntryHome';
import type { WizardParams } from './wizard/Wizard';

const application = '申请「安装AI机器人」';
/**
 * Permission that staff need for these screens, at the current venue. Screens that load a venue's application
 * check the permission at that venue instead.
 */
const key = applicationPermission;
/** No `label`, because the wizard writes its own log entries. */
const wizard = { label: undefined, header: { right: contactAction } };
const stepLink = page(() => import('./wizard/StepLink'), application);
const video = page(() => import('./ApplyVideoSignPage'), '视频签约', { label: undefined });
const examples = page(() => import('./CertificateExamplePage'), '证件范例');

/**
 * Options for the last screen of a flow. The header has no back button, because the manager leaves with the
 * button at the bottom.
 */
const last = { key, step: true, header: { right: contactAction, hiddenBackVisible: true } };
const submitted = page<ApplySucceedParams>(() => import('./ApplySucceedPage'), application, last);

/** Screens for a venue's application to join the platform, and for the steps until its approval. */
export const applyRoutes = {
  IntroIndexUnEntryPage: page<EntryParams>(() => import('../entry/EntryHomePage'), null, { step: true }),
  // Can only be opened from `EntryHomePage`, which loads the application form that this screen needs.
  CreateStadiumPage: page<WizardParams>(() => import('./CreateStadiumPage'), '创建场馆', {
    ...wizard,
    step: true,
  }),
  CreateStadiumSuccessPage: page<{ submitData?: SubmitLog }>(
    () => import('./CreateStadiumSuccessPage'),
    '创建场馆',
    { ...last, key: undefined },
  ),
  // Filling in and signing the application form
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
  ApplyVideoSignCheckPage: page<{ video: RecordedVideo }>(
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
  // After the application form was submitted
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
