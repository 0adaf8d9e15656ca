import type { RouteName } from 'kovan-state/routes';

const routes: RouteName[] = [
  'StadiumInfoSettingAI',
  'StadiumInfoSettingAIInvestProgress',
  'StadiumInfoSettingAIPlanBusinessExample',
  'StadiumInfoSettingAIPlanBusinessConfirm',
  'StadiumInfoSettingAIUpgradeBusinessAgree',
  'StadiumInfoSettingAIBuildBeforeReady',
  'StadiumInfoSettingAIImportNotice',
  'StadiumInfoSettingAIHelp',
  'StadiumInfoAISignVideo',
  'StadiumInfoAIVideoCheck',
];

/** The screens of the upgrade: from them a finished installation leads to the AI tab. */
export const upgradeRoutes: readonly string[] = routes;
