import { useIsFocused } from '@react-navigation/native';
import { BottomBar } from 'kovan-component/BottomBar';
import { blockTaps } from 'kovan-component/overlay';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { isRefusal } from 'kovan-util/apiResult';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { useEffect, useLayoutEffect } from 'react';
import { CardPage, Group } from '@/components/form/FormPage';
import { isUnbound } from '@/pages/operation/texts';
import { settleTypes } from '@/stores/finance/codes';
import { AmountRow, ValueRow } from '../rows';
import { SettleSuccessDialog } from './SettleSuccessDialog';
import { useCheckedStatement } from './useCheckedStatement';
import { sendPastLimit } from './WithdrawLimitNotice';

function payeeRows(): [label: string, value: string][] {
  const { canSettlement, stadium } = rootStore;
  const { payee_name, bank_name, card_no } = canSettlement.preview;
  if (canSettlement.settle_type !== settleTypes.alipay) {
    return [
      ['收款账户', payee_name],
      ['收款银行', bank_name],
      ['收款帐号', card_no],
    ];
  }
  const isCompany = !Number(stadium.info.is_wechat_stadium);
  return [
    isCompany ? ['收款支付宝企业账户', bank_name] : ['收款支付宝个人账户', card_no || bank_name],
    ['收款支付宝实名认证', payee_name],
  ];
}

/**
 * Shows the amount and the payee for a final check before the venue's money is transferred to a bank card or
 * an Alipay account.
 */
export default observer(() => {
  const { canSettlement: statement, homeStadiumManager: dialog, ai, nav } = rootStore;
  const { hasPreview, previewFailure, pure_earning } = statement;
  useLayoutEffect(() => {
    dialog.hideSettleSuccessVisible();
    return dialog.hideSettleSuccessVisible;
  }, []);
  const isFocused = useIsFocused();
  useEffect(() => {
    // Load the payee again if that has failed: the manager may be back from setting up the receiving account.
    if (isFocused && statement.previewFailure) statement.fetchPreview();
  }, [isFocused]);
  useLayoutEffect(() => {
    // Ignore taps for a moment, because a manager who was waiting to tap the button hasn't read the payee's
    // details yet.
    if (hasPreview) blockTaps();
  }, [hasPreview]);
  if (!useCheckedStatement()) return <SafeView />;
  const account = ai.getFigure('settlement');
  const lacksAccount = previewFailure && isRefusal(previewFailure) && account && isUnbound(account);
  return (
    <CardPage
      bottomBar={
        <BottomBar
          text="提交"
          busy={statement.isSubmitting}
          disabled={statement.isSent || !(hasPreview || previewFailure)}
          missing={lacksAccount && previewFailure.message}
          onMissing={() => nav.navigate('MoneyCollectSettingPage')}
          onPress={() => (hasPreview ? sendPastLimit(statement.submit) : statement.fetchPreview())}
        />
      }
    >
      <FailureBar
        text={lacksAccount ? undefined : previewFailure?.message}
        onRetry={statement.fetchPreview}
      />
      <Group>
        <AmountRow label="转出金额" fen={pure_earning} />
        {payeeRows().map(([label, value]) => (
          <ValueRow key={label} label={label} value={value} isLoading={!hasPreview && !previewFailure} />
        ))}
      </Group>
      <SettleSuccessDialog
        visible={dialog.settleSuccessVisible}
        from={statement.date_from}
        to={statement.date_end}
        cost={toYuanWithFen(pure_earning)}
        onPress={statement.refresh}
      />
    </CardPage>
  );
});
