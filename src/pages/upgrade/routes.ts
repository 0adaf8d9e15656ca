/*
 * Maps the route names of the upgrade to their pages, with a title and options for each. The pages
 * are passed as `import()` functions, so their code isn't bundled into this module's own start;
 * importing one of them statically, other than as a type, would undo that. The redirect for AI
 * venues is a function as well, because `stadium.is_ai` has to be read when the page is opened and
 * not when this table is created.
 */
import { rootStore } from 'kovan-state/rootStore';
import { page } from '@/components/screen/page';
import { contactAction } from '@/components/service/contactAction';
import type { HardwareAgreementParams } from './agreements/HardwareAgreementPage';

/**
 * A constant only so that the options below can use the shorthand `guard`.
 */
const guard = true;
/**
 * Shared by the two video pages, which therefore have the same label and differ only in their
 * title.
 */
const signing = { guard, label: '智能场馆投资合作 - 视频签约' };

/** Pages of the upgrade to an AI venue. */
export const stadiumInfoSettingAIRoutes = {
  StadiumInfoSettingAI: page(() => import('./agreements/InvestmentPage'), 'Kovan运动《智能场馆投资协议》', {
    guard,
    // An AI venue has nothing left to agree to, so open the progress page instead.
    instead: () => (rootStore.stadium.is_ai ? 'StadiumInfoSettingAIInvestProgress' : undefined),
  }),
  StadiumInfoSettingAIInvestProgress: page(() => import('./ProgressPage'), 'AI场馆值守机器人', {
    guard,
    label: '智能场馆投资合作进度',
    header: { right: contactAction },
  }),
  StadiumInfoSettingAIPlanBusinessExample: page(
    () => import('./agreements/PlanExamplePage'),
    'AI场馆值守机器人工程与运营示例',
    { label: '智能场馆方案与运营示例', guard },
  ),
  StadiumInfoSettingAIPlanBusinessConfirm: page<HardwareAgreementParams>(
    () => import('./agreements/HardwareAgreementPage'),
    '场馆智能硬件协议',
    { label: '场馆智能硬件投放合作协议', guard, unkept: 'outerData' },
  ),
  StadiumInfoSettingAIUpgradeBusinessAgree: page(
    () => import('./agreements/UpgradeAgreementPage'),
    '智能场馆升级与运营约定书',
    { guard },
  ),
  StadiumInfoSettingAIBuildBeforeReady: page<{ callback?: unknown }>(
    () => import('./agreements/PreparationPage'),
    '施工前场馆应准备事项',
    { guard },
  ),
  StadiumInfoSettingAIImportNotice: page<{ callback?: unknown }>(
    () => import('./agreements/NoticePage'),
    '重要告知',
    { guard },
  ),
  StadiumInfoSettingAIHelp: page<{ callback?: unknown }>(
    () => import('./agreements/HelpPage'),
    '智能场馆帮助',
    { guard },
  ),
  StadiumInfoAISignVideo: page(() => import('../signing/InvestmentSignPage'), '视频签约', signing),
  StadiumInfoAIVideoCheck: page(() => import('../signing/AcceptancePage'), '视频验收', signing),
};
