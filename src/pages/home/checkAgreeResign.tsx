import { rootStore } from 'kovan-state/rootStore';
import type { HomeDialog } from 'kovan-state/stores/config';
import { when } from 'mobx';
import { enter } from '@/components/entry';
import { endTurn } from '@/stores/home/atHome';
import { AgreementResignView } from './AgreementResignView';

function sign() {
  const { auth, permission, alertOther } = rootStore;
  if (!auth.is_master && !permission.isTessaro) return alertOther.toast('需要馆长帐号才能签约');
  alertOther.hide();
  enter({ to: 'Agree' });
}

function leave() {
  const { stadium, alertOther, user } = rootStore;
  const maySkip = stadium.resignDayLeft > 0;
  alertOther.hide();
  stadium.ignoreResign = maySkip;
  if (!maySkip) user.logout();
}

/** Asks the manager to sign changed contracts again. After three days there is no way around it. */
export async function checkAgreeResign(turn?: HomeDialog) {
  const { stadium, alertOther } = rootStore;
  // An answer that is still on its way may settle it.
  await when(() => !stadium.isAgreeing);
  if (stadium.isShowResignView) {
    stadium.isResignViewShowed = true;
    await alertOther.tapConfirmBase({
      title: <AgreementResignView onConfirm={sign} onCancel={leave} />,
      footerVisible: false,
      backWithCancel: stadium.resignDayLeft > 0,
      stays: stadium.resignDayLeft <= 0,
    });
  }
  endTurn(turn);
}
