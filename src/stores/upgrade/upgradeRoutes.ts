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

/** Screens of the upgrade. Once the installation is finished, the app switches from them to the AI tab. */
export const upgradeRoutes: readonly string[] = routes;
