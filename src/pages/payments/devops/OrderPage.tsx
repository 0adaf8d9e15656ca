/*
 * Sells maintenance packages: the user picks one, agrees to the terms and pays. `OrderPage` loads
 * the settings and shows a loading or error state until they arrive, then hands them to `Order`,
 * which holds the choice and the consent. `pay` checks both before it calls `payPackage`, and
 * opens the success page once that resolves.
 */
import { BottomBar } from 'kovan-component/BottomBar';
import { Choice } from 'kovan-component/Choice';
import { Card, Column, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Figure } from '@/components/Amount';
import { AgreeRow } from '@/components/agreement/AgreeRow';
import { CardPage } from '@/components/form/FormPage';
import type { DevopsPackage, DevopsSettings } from '@/stores/payments/devopsService';
import { isPaying, payPackage, readSettings } from './devops';

const noneChosen = '请选择支付金额';

const styles = createStyle({
  expiry: { padding: 32 },
  offer: { paddingHorizontal: 32, paddingTop: 24, paddingBottom: 8 },
  face: { alignSelf: 'stretch', minHeight: 112, columnGap: 16 },
});

interface PackageProps {
  item: DevopsPackage;
  checked: boolean;
  onPress: () => void;
}

/**
 * The description appears only under the checked package, and sits outside `Choice`, so tapping it
 * doesn't select anything.
 */
const Package = ({ item, checked, onPress }: PackageProps) => (
  <>
    <Choice checked={checked} onPress={onPress}>
      <Row centerV style={styles.face}>
        <Text bold size={36} color="black" numberOfLines={2} style={styles.flex}>
          {item.title}
        </Text>
        <Figure value={item.money ?? ''} unit="元" color="brandText" />
      </Row>
    </Choice>
    {checked && item.desc ? (
      <Text size={26} lineHeight={40} color="text2" style={styles.mb12}>
        {item.desc}
      </Text>
    ) : null}
  </>
);

const Order = observer(({ settings, navigation }: { settings: DevopsSettings; navigation: Navigator }) => {
  const { stadium, nav } = rootStore;
  // Settings without `items` count as empty as a whole: the agreement's name and link are dropped
  // too, no package is chosen, and `pay` stops at its checks.
  const { items, license, url } = settings.items ? settings : ({} as DevopsSettings);
  // A position in `items`, not an id. The first package is selected from the start, so `chosen` is
  // undefined only if there are no packages.
  const [index, setIndex] = useState(0);
  // Tapping the agreement again doesn't withdraw the consent, as `onCheck` can only set it. Only a
  // successful payment clears it.
  const [agreed, setAgreed] = useState(false);
  const chosen = items?.[index];

  async function pay() {
    // Ignores a tap that arrives when another page is already in front.
    if (!navigation.isFocused()) return;
    // Checks the consent first and the package second, in the same order as `missing` on the
    // button, so the message shown matches the button's hint.
    if (!agreed) return toastInfo(`请同意《${license ?? ''}》后再进行支付`);
    if (!chosen) return toastInfo(noneChosen);
    // Clear the consent as soon as the payment succeeds. If a notification has opened another page while
    // WeChat was open, this page stays open in the background and must not be ready to pay again.
    const tradeno = await payPackage(chosen, () => setAgreed(false));
    // Replaces this page, so that going back from the success page doesn't lead to the order
    // again. If the payment fails, `payPackage` rejects and this line isn't reached.
    nav.replace('StadiumDevopsSucceed', { tradeno });
  }

  const text = chosen ? `确定协议并支付${chosen.money ?? ''}元` : '确定协议并支付';
  // While something is missing, `onMissing` also runs `pay`, which then returns at one of its
  // checks with a message and never gets as far as paying. Once consent and package are there,
  // `missing` is false and `onPress` starts the payment.
  return (
    <CardPage
      bottomBar={
        <BottomBar
          text={text}
          missing={!agreed ? '请先同意协议' : !chosen && noneChosen}
          busy={isPaying()}
          onMissing={pay}
          onPress={() => ignoreFailure(pay())}
        />
      }
    >
      <Card color="white" style={styles.expiry}>
        <Text bold size={32} color="black">
          {stadium.info.expired_devops || '运维服务到期时间'}
        </Text>
      </Card>
      <Card color="white" style={styles.offer}>
        <Column role="radiogroup" aria-label="运维服务">
          {items?.map((item, at) => (
            <Package key={at} item={item} checked={at === index} onPress={() => setIndex(at)} />
          ))}
        </Column>
        <AgreeRow
          lead="支付即同意"
          title={license ?? ''}
          checked={agreed}
          onCheck={() => setAgreed(true)}
          onRead={() => url && nav.navigate('Web', { title: '查看协议', url })}
        />
      </Card>
    </CardPage>
  );
});

/** Lets the manager pay for further months of the venue's maintenance service. */
export default observer(function OrderPage({ navigation }: ScreenProps) {
  const { data, failure, reload } = useRequest(() => readSettings(({ items }) => items), [], { quiet: true });
  if (!data)
    return (
      <SafeView>
        <LoadingOrError failure={failure} onRetry={reload} />
      </SafeView>
    );
  // The key gives each venue its own `Order`. Without it, the selected package and the consent
  // given for one venue would carry over to the next.
  return <Order key={currentScope().venue} settings={data} navigation={navigation} />;
});
