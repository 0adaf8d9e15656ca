/**
 * Screens that others lead to already but that don't exist yet. An entry to one of them looks pale (`lookOf`)
 * and a tap says so. A new screen takes its name out.
 */
export type ComingName =
  | 'AccountTobeSettledNew'
  | 'ApplyIndexPage'
  | 'ApplySucceedForInstallPage'
  | 'ApplySucceedWithNoticeStaffPage'
  | 'BalancePage'
  | 'Bill'
  | 'BillDetail'
  | 'BillListForEarning'
  | 'BillListForFinance'
  | 'BillListForHistorySettle'
  | 'BillListForWaitingSettle'
  | 'BindDetailPage'
  | 'BindRecordManagePage'
  | 'BusinessAnalysisPage'
  | 'Chat'
  | 'CurrentMonthIncomeNew'
  | 'CustomBill'
  | 'FaceTake'
  | 'FaceTip'
  | 'FinanceRobotPage'
  | 'HelpList'
  | 'IntroIndexUnEntryPage'
  | 'PlayerGather'
  | 'RechargeList'
  | 'SettledAccountDetail'
  | 'SettledAccountDetailForSMSFee'
  | 'SettlementCheck'
  | 'StadiumClubsPage'
  | 'StadiumDevopsOrder'
  | 'StadiumDevopsRecord'
  | 'StadiumInfoSettingAIPlanBusinessConfirm'
  | 'StadiumInfoSettingPreviewNew'
  | 'StadiumRankingPage'
  | 'StadiumTrainManageIndexPage'
  | 'SubAccountCooperateEdit'
  | 'TodayIncome'
  | 'TodayManualBill'
  | 'TodayPlayBill'
  | 'TodayVipCardPayBill'
  | 'VideoAgreePage'
  | 'VideoPage';

/** Staff are refused these already. The key moves to the screen's line in its route map. */
export const comingKeys: { [Name in ComingName]?: string } = {
  Bill: 'stadium-bill-manage',
  BindDetailPage: 'wire-bind',
  BindRecordManagePage: 'wire-bind',
  StadiumRankingPage: 'stadium-promotion',
  StadiumTrainManageIndexPage: 'stadium-course',
};
