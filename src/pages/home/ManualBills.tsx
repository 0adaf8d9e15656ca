import { Center, Positioned, Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { View } from 'react-native';
import { type Entry, enter } from '@/components/entry';
import { Heading, Sum, Tile } from './look';

const styles = createStyle({
  panel: { paddingRight: 64 },
  notice: { position: 'absolute', right: 0, top: 0 },
  tip: { bottom: 104, right: getSize(-8), paddingHorizontal: 16, zIndex: 1 },
});

const addBooking: Entry = { path: ['管理功能', '进入首页', '手动添加订单'], to: 'HandBooking' };
const showBills = () => enter({ to: 'TodayManualBill' });

/** Today's bookings that staff have added, by how far they are paid. */
export const ManualBills = observer(() => {
  const { todayIncome: income } = rootStore.home;
  const [isTipShown, setTipShown] = useState(false);
  return (
    <View style={styles.mt24}>
      <Row spread centerV>
        <Heading text="手动添加订场" />
        <Row centerV height={64} onPress={() => enter(addBooking)} accessibilityLabel="添加订场">
          <Center row height={48} borderRadius={24} color="brand" style={styles.plr20}>
            <Icons name="add_" size={22} color="black" />
            <Text size={24} bold color="black" style={styles.ml8}>
              添加
            </Text>
          </Center>
        </Row>
      </Row>
      <SizedBox height={12} />
      <View>
        <Tile row spread style={styles.panel} onPress={showBills}>
          <Sum whole label="未收款" money={income.manual_unpaid} count={income.manual_unpaid_count} />
          <Sum whole label="已收款" money={income.manual_paid_kovan} count={income.manual_paid_kovan_count} />
          <Sum whole label="已收款/非平台交易" money={income.manual_paid} count={income.manual_paid_count} />
        </Tile>
        <Center
          width={72}
          height={72}
          style={styles.notice}
          accessibilityLabel="非平台交易，说明"
          onPress={() => setTipShown(!isTipShown)}
        >
          <Icons name="help" size={26} color="white50" />
        </Center>
      </View>
      {isTipShown && (
        <Positioned color="#FFBC00" borderRadius={8} style={styles.tip}>
          <Text size={20} lineHeight={34} color="#423E3C">
            该金额不是在Kovan平台完成支付的
          </Text>
        </Positioned>
      )}
    </View>
  );
});
