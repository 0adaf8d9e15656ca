import { rootStore } from 'kovan-state/rootStore';
import { when } from 'mobx';
import { enter } from '@/components/entry';
import { AgreementResignView } from './AgreementResignView';

function sign() {
  const { auth, permission, alertOther, config } = rootStore;
  if (!auth.is_master && !permission.isTessaro) return alertOther.toast('需要馆长帐号才能签约');
  alertOther.hide();
  config.checkNextDialog();
  enter({ to: 'Agree' });
}

function leave() {
  const { stadium, alertOther, config, user } = rootStore;
  const maySkip = stadium.resignDayLeft > 0;
  alertOther.hide();
  config.checkNextDialog();
  stadium.ignoreResign = maySkip;
  if (!maySkip) user.logout();
}

/** Asks the manager to sign changed contracts again. After three days there is no way around it. */
export function checkAgreeResign(): void {
  const { stadium, alertOther } = rootStore;
  // An answer that is still on its way may settle it.
  if (stadium.isAgreeing) return void when(() => !stadium.isAgreeing, checkAgreeResign);
  if (!stadium.isShowResignView) return;
  stadium.isResignViewShowed = true;
  alertOther.tapConfirmBase({
    title: <AgreementResignView onConfirm={sign} onCancel={leave} />,
    footerVisible: false,
    backWithCancel: stadium.resignDayLeft > 0,
    stays: stadium.resignDayLeft <= 0,
  });
}
