import { Badge } from 'kovan-component/Badge';
import { Box, Button } from 'kovan-component/Box';
import { rowsOf } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Empty } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Illustration } from 'kovan-icon/Illustration';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteWithoutParams } from 'kovan-state/routes';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Fragment, useEffect } from 'react';
import { openEntry } from '@/components/entry';
import { ListCard } from '@/components/list/ListCard';
import { RowAmount, TwoLineRow } from '@/components/list/TwoLineRow';
import { SortArrows } from '@/components/people/SortRow';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { billService } from '@/stores/orders/billService';
import { orderEvent } from '@/stores/orders/changes';
import { BILL_CANCEL, BILL_VALID, STAGES_AHEAD } from '@/stores/orders/codes';
import type { BillRecord } from '@/stores/orders/types';
import { openChat } from '../orders/detail/ChatAction';
import { dateTimeText } from '../orders/list/billRow';
import { PeriodTitle } from '../orders/list/PeriodTitle';

const pageSize = 12;

const sorts = [
  ['active', '活跃度'],
  ['start_time', '开场时间'],
  ['bill_time', '订场时间'],
] as const;
/** Accessibility text and highlighted arrow of a sort button, indexed by its state. */
const directions = [['未排序'], ['升序', 'up'], ['降序', 'down']] as const;

const styles = createStyle({
  dot: { position: 'absolute', top: 0, left: 0 },
});

const SortBar = observer(() => {
  const { condition, toggleCondition } = rootStore.chatGather;
  return (
    <Box row centerV>
      {sorts.map(([key, label], at) => {
        const state = condition[key];
        const [direction, arrow] = directions[state];
        return (
          <Fragment key={key}>
            {at > 0 && <Box width={2} height={40} color="raisedDark" />}
            <Button
              row
              center
              flex
              height={88}
              accessibilityLabel={`${label}，${direction}`}
              onPress={() => toggleCondition(key)}
            >
              <Text size={28} bold={state > 0 && 500} color={state ? 'brand' : 'text2Dark'}>
                {label}
              </Text>
              <SortArrows highlighted={arrow} />
            </Button>
          </Fragment>
        );
      })}
    </Box>
  );
});

const GatherRow = ({ item }: { item: BillRecord }) => (
  <TwoLineRow
    picture={
      <Box>
        <Illustration name="robot" width={80} />
        {!Number(item.is_talk) && <Badge style={styles.dot} />}
      </Box>
    }
    title={<PeriodTitle bill={item} />}
    detail={dateTimeText(item.created_time)}
    value={<RowAmount fen={item.cost} />}
    onPress={() => openChat(item.id)}
  />
);

async function load(page: number) {
  const { data } = await billService.getBillList({
    page,
    pageSize,
    stadium_id: currentScope().venue,
    version: 3,
    bill_stage: STAGES_AHEAD,
    bill_status: BILL_VALID,
    un_bill_status: BILL_CANCEL,
    has_talk: 1,
    order_type: rootStore.chatGather.order_type,
  });
  return { rows: rowsOf(data) as BillRecord[] };
}

const NotActivated = ({ text, action, to }: { text: string; action: string; to: RouteWithoutParams }) => (
  <SafeView>
    <Empty text={text} action={{ text: action, onPress: () => openEntry({ notOnDemo: true, to }) }} />
  </SafeView>
);

/** Lists the orders that have a chat room, where the robot brings the players together. */
export default observer(function GatherPage() {
  const { stadium, chatGather } = rootStore;
  const { venue } = currentScope();
  const reloadOnOrders = useReloadOn(orderEvent);
  useEffect(
    () =>
      reaction(
        () => chatGather.openChatOrderId,
        (orderId) => ignoreFailure(chatGather.markTalkedTo(orderId)),
      ),
    [],
  );
  if (venue && !stadium.kiko_robot)
    return <NotActivated text="您还未开通Kiko机器人" action="立即开通" to="KoRobotAgree" />;
  if (venue && !stadium.join_talk)
    return <NotActivated text="您还未开通Kiko邀我加入" action="去开启" to="AIBusinessRobot" />;
  return (
    <SafeView>
      <SortBar />
      <ListCard<BillRecord, object>
        queryKey={venue}
        perpage={pageSize}
        load={load}
        getRef={(rows) => {
          reloadOnOrders(rows);
          chatGather.setRef(rows);
        }}
        loadingText="加载中..."
        empty="找不到符合结果"
        renderItem={({ item }) => <GatherRow item={item} />}
      />
    </SafeView>
  );
});
