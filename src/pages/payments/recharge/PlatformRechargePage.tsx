import { BottomBar } from 'kovan-component/BottomBar';
import { ItemRadio } from 'kovan-component/item';
import { ItemInput, type ItemInputProps } from 'kovan-component/itemInput';
import { Text, useNumberFont } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { Amount } from '@/components/Amount';
import { CardPage, Group } from '@/components/form/FormPage';
import { useLeave } from '@/components/screen/useLeave';
import { asFunction } from '@/components/web/WebScreen';
import { reloadUser } from '@/stores/accounts/profile';
import { KovanPlatformRechargeAgreement } from '@/stores/agreements/platform';
import { askForConsent } from './reminder';

export interface PlatformRechargeParams {
  btnText?: string;
  /** Additional fields for the top-up request. */
  rechargeParams?: object;
  /** Called after a successful top-up. The success toast has been shown by then. */
  rechargeCallback?: () => unknown;
}

const FeeInput = observer(({ setRef }: Pick<ItemInputProps, 'setRef'>) => {
  const { fee, setFee } = rootStore.rechargePlatform;
  // Keep the text as typed until the field loses focus. `fee` only has whole yuan: if the field showed it at
  // once, the decimal point would vanish, and typing 12.5 would give 125.
  const [typed, setTyped] = useState<string>();
  const fontFamily = useNumberFont();
  return (
    <ItemInput
      setRef={setRef}
      accessibilityLabel="充值金额"
      prefix={
        <Text size={64} color="black" family="DINCondensed-Bold" style={styles.mr16}>
          ¥
        </Text>
      }
      height={136}
      fontSize={88}
      style={{ fontFamily }}
      keyboardType="number-pad"
      maxLength={9}
      defaultValue={typed ?? fee}
      onChange={(text) => {
        setTyped(text);
        setFee(text);
      }}
      onBlur={() => setTyped(undefined)}
    />
  );
});

export default observer(function PlatformRechargePage(screen: ScreenProps<'PlatformRechargePage'>) {
  const { navigation } = screen;
  const { btnText = '立即购买', rechargeParams, rechargeCallback } = getParams(screen);
  const { rechargePlatform: recharge } = rootStore;
  const field = useRef<TextInput>(null);
  const leave = useLeave(navigation);
  useEffect(() => {
    askForConsent();
    return () => {
      recharge.resetAgree();
      recharge.setFee('');
      reloadUser();
    };
  }, []);

  async function submit() {
    if (recharge.isPaying || !navigation.isFocused()) return;
    // Open the consent dialog again: another dialog may have replaced it before the manager agreed.
    if (!recharge.agreeRecharge) return askForConsent();
    ignoreFailure(KovanPlatformRechargeAgreement.postReadAtIfUnRead());
    const more = typeof rechargeParams === 'object' ? rechargeParams : {};
    if (!(await recharge.tapRecharge(more))) return;
    leave();
    asFunction(rechargeCallback)?.();
  }

  const bar = (
    <BottomBar
      text={btnText}
      missing={!recharge.fen && '请填写充值金额'}
      busy={recharge.isPaying}
      onMissing={() => field.current?.focus()}
      onPress={() => ignoreFailure(submit())}
    >
      {recharge.fen > 0 && <Amount fen={recharge.fen} size={64} />}
    </BottomBar>
  );
  return (
    <CardPage bottomBar={bar}>
      <Group title="余额充值">
        <FeeInput setRef={field} />
      </Group>
      <Group title="支付方式">
        {recharge.rechargeTypes.map(({ name, label, id }) => (
          <ItemRadio
            full
            key={id}
            icon={name}
            label={label}
            checked={id === recharge.rechargeType}
            onPress={() => recharge.setRechargeType(id)}
          />
        ))}
      </Group>
    </CardPage>
  );
});
