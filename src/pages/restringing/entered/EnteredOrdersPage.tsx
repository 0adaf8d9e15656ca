import { OutlineButton } from 'kovan-component/ActionButton';
import { BottomBar } from 'kovan-component/BottomBar';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { alert } from 'kovan-state/alerts';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { linkTo } from 'kovan-state/routes';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { dottedDate } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { bindEvents, type WireBillOrder, wireBindService } from '@/stores/restringing/wireBindService';
import { RacketCard } from '../RacketCard';

const styles = createStyle({ rows: { gap: 24, paddingTop: 16 } });

const EnteredOrder = ({ order, navigation }: { order: WireBillOrder; navigation: Navigator }) => (
  <RacketCard
    order={order}
    racketString={`${order.wire_name ?? ''} ${order.size ?? ''}磅`}
    fen={order.money}
    lines={[
      `订单时间：${dottedDate(order.created_time)}`,
      `取拍时间：${dottedDate(order.take_time)}`,
      `订单备注：${order.remark ?? ''}`,
    ]}
    navigation={navigation}
    {...linkTo('WechatStadiumBindDetailPage', { data: order })}
    buttons={
      <OutlineButton small onPress={() => alert().callMobile(order.mobile)}>
        联系球友
      </OutlineButton>
    }
  />
);

/**
 * The restringing orders of a WeChat venue (one that players can book only through WeChat). Its manager
 * enters the orders by hand.
 */
export default observer(function EnteredOrdersPage({ navigation }: ScreenProps) {
  const query = { stadium_id: currentScope().venue };
  const getRef = useReloadOn(bindEvents.manualOrders);
  const add = () => rootStore.nav.navigate('WechatStadiumBindAddPage');
  return (
    <SafeView bottomBar={<BottomBar text="新增绑线订单" onPress={add} />}>
      <RefreshView<WireBillOrder>
        flex
        queryKey={query}
        getRef={getRef}
        api={(page) => wireBindService.getWireBillList({ ...query, page })}
        empty="暂无订单"
        listStyle={styles.rows}
        renderItem={({ item }) => <EnteredOrder order={item} navigation={navigation} />}
      />
    </SafeView>
  );
});
