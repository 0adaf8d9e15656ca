import { Center, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import type { RouteWithoutParams } from 'kovan-state/routes';
import { styles } from 'kovan-style/style';
import { openEntry } from '@/components/entry';
import { TRADE_PAY_TYPE_PLATFORM } from '@/stores/payments/trade';
import { PlatformWalletCard } from './PlatformWalletCard';
import { TradeLogList } from './TradeLogList';

interface ActionProps {
  text: string;
  icon: GlyphName;
  to: RouteWithoutParams;
  width?: number;
}

const Action = ({ text, icon, to, width }: ActionProps) => (
  <Center flex={!width} width={width} height={120} onPress={() => openEntry({ to })}>
    <Icons name={icon} size={52} color="brand" />
    <Text size={28} color="white" style={styles.mt8}>
      {text}
    </Text>
  </Center>
);

const header = (
  <>
    <PlatformWalletCard isHome />
    <Row style={styles.mt24}>
      <Action text="充值" icon="wallet_item" to="PlatformRechargePage" width={300} />
      <Action text="返还" icon="cash" to="CashOutPage" />
      {/* This button is deliberately invisible: it opens the wallet's orders, a list that is always
          empty, because the servers keep no such orders. No other button opens that list. */}
      <Center
        width={300}
        height={120}
        accessibilityLabel="我的订单"
        onPress={() => openEntry({ to: 'SplitBillPage' })}
      />
    </Row>
    <Text bold size={32} color="white" style={[styles.plr48, styles.ptb24]}>
      账单记录
    </Text>
  </>
);

/** The wallet's main page: its balance, buttons to top up and withdraw, and its transactions. */
export default function KovanBalancePage() {
  return (
    <SafeView>
      <TradeLogList channel={TRADE_PAY_TYPE_PLATFORM} renderHeader={header} />
    </SafeView>
  );
}
