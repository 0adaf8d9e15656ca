import { rootStore } from 'kovan-state/rootStore';
import { stillHere } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { settleTypes } from '@/stores/finance/codes';

/** From the statement, past the servers' check, to the page that confirms its transfer. */
export async function tapToSettlement(checksAmount = true) {
  const { canSettlement: statement, nav } = rootStore;
  if (!statement.isLoaded) return;
  if (!statement.canTransfer) return statement.toast('暂无入账金额');
  const isHere = stillHere();
  const asked = checksAmount ? { money: statement.settle_money } : {};
  const mayGoOn = await quietly(statement.checkCanSettlement(asked));
  if (!mayGoOn || !isHere()) return;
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
