import { rootStore } from 'kovan-state/rootStore';
import { trackScreen } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { settleTypes } from '@/stores/finance/codes';

/** Checks with the servers whether the statement may be transferred, then opens the confirmation page. */
export async function tapToSettlement(checksAmount = true) {
  const { canSettlement: statement, nav } = rootStore;
  if (!statement.isLoaded) return;
  if (!statement.canTransfer) return statement.toast('暂无入账金额');
  const isHere = trackScreen();
  const params = checksAmount ? { money: statement.settle_money } : {};
  const isAllowed = await ignoreFailure(statement.checkCanSettlement(params));
  if (!isAllowed || !isHere()) return;
  statement.fetchPreview();
  const { settle_type } = statement;
  if (settle_type === settleTypes.wechat) nav.navigate('CashOutPage', { title: '转出确认', settle_type });
  else nav.navigate('Settle');
}

export async function tapToPayment() {
  const { canSettlement: statement, nav } = rootStore;
  if (statement.unsettle_money <= 0) return statement.toast('暂无支付金额');
  await statement.payment();
  nav.goBack();
}
