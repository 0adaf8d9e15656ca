import { BottomBar } from 'kovan-component/BottomBar';
import { TextInput } from 'kovan-component/input';
import { ItemRadio } from 'kovan-component/item';
import { Column, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text, useNumberFont } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { styles } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import type { TextInput as NativeInput } from 'react-native';
import { CardPage, Group } from '@/components/form/FormPage';
import { useCheckedStatement } from '@/pages/finance/transfer/useCheckedStatement';
import { reloadUser } from '@/stores/accounts/profile';
import { settleTypes } from '@/stores/finance/codes';
import { withdrawTypes } from '@/stores/payments/withdrawService';
import { CashOut, type MoneySource } from './CashOut';
import { WithdrawConfirmModal } from './WithdrawConfirmModal';

const Form = observer(({ source }: { source: MoneySource }) => {
  const [cashOut] = useState(() => new CashOut(source));
  const input = useRef<NativeInput>(null);
  const fontFamily = useNumberFont();
  const isAmountFixed = source === 'statement';
  return (
    <CardPage
      bottomBar={
        <BottomBar
          text="立即转出"
          busy={cashOut.isBusy}
          // Disable the button once the statement's amount has been transferred. This page normally closes at
          // that point, but it stays open if a tapped push notification has opened another page on top of it.
          disabled={isAmountFixed && rootStore.canSettlement.isSent}
          missing={cashOut.missing}
          onMissing={() => input.current?.focus()}
          onPress={cashOut.submit}
        />
      }
    >
      <Group title="转出金额">
        <Row centerV height={136} style={styles.plr32}>
          <Text size={64} color="black" family="DINCondensed-Bold" style={styles.mr16}>
            ¥
          </Text>
          <TextInput
            setRef={input}
            accessibilityLabel="转出金额"
            inputMode="decimal"
            editable={!isAmountFixed}
            maxLength={12}
            fontSize={88}
            style={{ fontFamily }}
            defaultValue={cashOut.fee}
            onChange={(text) => {
              cashOut.typedAmount = text;
            }}
          />
        </Row>
        {!isAmountFixed && (
          <>
            <Column height={2} color="underline" style={styles.mlr32} />
            <Row centerV spread height={96} style={styles.plr32} onPress={cashOut.fillWholeAmount}>
              <Text size={28} color="text2">{`可转出金额 ${toYuanWithFen(cashOut.available)}`}</Text>
              <Text bold size={28} color="brandText">
                全部转出
              </Text>
            </Row>
          </>
        )}
      </Group>
      <Group title={`转出至  ${rootStore.user.info.wechat_nickname ?? ''}`}>
        {withdrawTypes.map(({ id, icon, label, desc }) => (
          <ItemRadio
            key={id}
            full
            icon={icon}
            label={label}
            desc={desc}
            checked={id === cashOut.selected_withdraw_type}
            onPress={() => {
              cashOut.selected_withdraw_type = id;
            }}
          />
        ))}
      </Group>
      <WithdrawConfirmModal cashOut={cashOut} />
    </CardPage>
  );
});

export default observer((screen: ScreenProps<'CashOutPage'>) => {
  const { isMerchant, settle_type } = getParams(screen);
  const isStatement = Number(settle_type) === settleTypes.wechat;
  const source = isStatement ? 'statement' : Number(isMerchant) ? 'merchant' : 'wallet';
  // Updates the balances on other pages when this page closes.
  useEffect(() => () => void reloadUser(), []);
  if (!useCheckedStatement(isStatement)) return <SafeView />;
  // The key resets the form when the venue changes: an amount typed for one venue's account isn't meant for
  // another's.
  return <Form key={`${source} ${currentScope().venue}`} source={source} />;
});
