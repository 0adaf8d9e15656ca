import { MainButton } from 'kovan-component/ActionButton';
import { IconButton } from 'kovan-component/IconButton';
import { Positioned } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { View } from 'react-native';
import { numbersOf } from '@/components/Amount';
import { type Entry, openEntry } from '@/components/entry';
import { Heading, Sum, Tile } from './figures';

const styles = createStyle({
  notice: { position: 'absolute', right: 0, top: 0 },
  tip: { bottom: getSize(-20), right: 0, paddingHorizontal: 16 },
  panel: { paddingRight: 8 },
});

const addBooking: Entry = { path: ['管理功能', '进入首页', '手动添加订单'], to: 'HandBooking' };
const showBills = () => openEntry({ to: 'TodayManualBill' });

/** Today's bookings that staff added by hand, grouped by payment status. */
export const ManualBills = observer(() => {
  const income = numbersOf(rootStore.home.getFigure('todayIncome'));
  const [isTipShown, setTipShown] = useState(false);
  return (
    <View style={[styles.mt12, styles.plr24]}>
      <Heading text="手动添加订场">
        <MainButton
          small
          width={150}
          borderRadius={32}
          accessibilityLabel="添加订场"
          onPress={() => openEntry(addBooking)}
        >
          ＋ 添加
        </MainButton>
      </Heading>
      <View style={styles.mt4}>
        <Tile row style={styles.panel} onPress={showBills}>
          <Sum
            whole
            label="未收款"
            width={188}
            money={income('manual_unpaid')}
            count={income('manual_unpaid_count')}
          />
          <Sum
            whole
            label="已收款"
            width={188}
            money={income('manual_paid_kovan')}
            count={income('manual_paid_kovan_count')}
          />
          <Sum
            whole
            label="已收款/非平台交易"
            width={240}
            money={income('manual_paid')}
            count={income('manual_paid_count')}
          />
        </Tile>
        <IconButton
          name="help"
          size={32}
          style={styles.notice}
          accessibilityLabel="非平台交易，说明"
          aria-expanded={isTipShown}
          onPress={() => setTipShown(!isTipShown)}
        />
        {isTipShown && (
          <Positioned color="brand" borderRadius={8} pointerEvents="none" style={styles.tip}>
            <Text size={24} lineHeight={40} color="black">
              该金额不是在Kovan平台完成支付的
            </Text>
          </Positioned>
        )}
      </View>
    </View>
  );
});
