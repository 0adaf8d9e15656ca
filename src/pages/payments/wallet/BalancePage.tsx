import { Column, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Skeleton } from 'kovan-component/Skeleton';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { Failure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { openTradeMenu, useOwnChannel } from '@/components/list/tradeMenu';
import { PlatformWalletCard } from './PlatformWalletCard';
import { TradeLogList } from './TradeLogList';

const styles = createStyle({ heading: { paddingHorizontal: 48, paddingVertical: 16 } });

/** Passed to `openTradeMenu`, so that the menu offers only the payment channels that a wallet has. */
const fromWallet = 1;

const ChannelFilter = observer(() => {
  const { trade } = rootStore;
  const label = useRef<View>(null);
  const tapLog = () => openTradeMenu(label.current, fromWallet);
  const color = trade.params.channel ? 'brand' : 'white';
  return (
    <Row centerV style={touch} aria-expanded={trade.isShow} onPress={tapLog}>
      <View ref={label} collapsable={false}>
        <Text bold size={32} color={color}>
          消费记录
        </Text>
      </View>
      <Icons name="arrow_down" size={24} color={color} style={styles.ml8} />
    </Row>
  );
});

const Total = ({ label, fen, failed }: { label: string; fen?: number; failed: boolean }) => (
  <Row centerV height={40}>
    <Text size={26} color="text2Dark">
      {label}：¥{fen === undefined ? failed && '--' : toYuanWithFen(fen)}
    </Text>
    {fen === undefined && !failed && <Skeleton width={96} height={26} />}
  </Row>
);

/** Shows the wallet's balance, and all payments that the manager has made or received. */
export default observer(function BalancePage() {
  const { trade } = rootStore;
  const [failed, setFailed] = useState(false);
  useLayoutEffect(() => {
    trade.reset();
    return trade.hide;
  }, []);
  useOwnChannel();

  function loadTotal() {
    setFailed(false);
    trade.fetchTradeTotal().catch((cause) => Failure.from(cause).stale || setFailed(true));
  }

  const header = (
    <>
      <PlatformWalletCard />
      <Row centerV spread style={styles.heading}>
        <ChannelFilter />
        <Column right>
          <Total label="支出" fen={trade.total?.out} failed={failed} />
          <Total label="收入" fen={trade.total?.in} failed={failed} />
        </Column>
      </Row>
    </>
  );
  return (
    <SafeView>
      <TradeLogList channel={trade.params.channel} onRequest={loadTotal} renderHeader={header} />
    </SafeView>
  );
});
