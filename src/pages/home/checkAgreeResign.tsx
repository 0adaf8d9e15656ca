import { rootStore } from 'kovan-state/rootStore';
import type { HomeDialog } from 'kovan-state/stores/config';
import { when } from 'mobx';
import { openEntry } from '@/components/entry';
import { finishHomeDialog } from '@/stores/home/showAtHome';
import { AgreementResignView } from './AgreementResignView';

function sign() {
  const { auth, permission, alertOther } = rootStore;
  if (!auth.is_master && !permission.isTessaro) return alertOther.toast('需要馆长帐号才能签约');
  alertOther.hide();
  openEntry({ to: 'Agree' });
}

function skipOrLogOut() {
  const { stadium, alertOther, user } = rootStore;
  const maySkip = stadium.resignDayLeft > 0;
  alertOther.hide();
  stadium.ignoreResign = maySkip;
  if (!maySkip) user.logout();
}

/**
 * Asks the manager to sign updated agreements. The manager can put this off until three days after the
 * update, but no longer.
 */
export async function checkAgreeResign(dialog?: HomeDialog) {
  const { stadium, alertOther } = rootStore;
  // If the manager is accepting the agreements right now, waits for the response: there may then be nothing
  // left to sign.
  await when(() => !stadium.isAgreeing);
  if (stadium.isShowResignView) {
    stadium.isResignViewShowed = true;
    await alertOther.tapConfirmBase({
      title: <AgreementResignView onConfirm={sign} onCancel={skipOrLogOut} />,
      footerVisible: false,
      backWithCancel: stadium.resignDayLeft > 0,
      keepOpen: stadium.resignDayLeft <= 0,
    });
  }
  finishHomeDialog(dialog);
}
