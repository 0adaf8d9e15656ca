import { Badge } from 'kovan-component/Badge';
import { Box, Button } from 'kovan-component/Box';
import { rowsOf } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Empty } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Art } from 'kovan-icon/Art';
import { rootStore } from 'kovan-state/rootStore';
import type { PlainRoute } from 'kovan-state/routes';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Fragment, useEffect } from 'react';
import { enter } from '@/components/entry';
import { ListCard } from '@/components/list/ListCard';
import { RowAmount, TwoLineRow } from '@/components/list/TwoLineRow';
import { SortArrows } from '@/components/people/SortRow';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { billService } from '@/stores/orders/billService';
import { orderEvent } from '@/stores/orders/changes';
import { BILL_CANCEL, BILL_VALID, STAGES_AHEAD } from '@/stores/orders/codes';
import type { BillRecord } from '@/stores/orders/types';
import { openChat } from '../orders/detail/ChatAction';
import { minuteText } from '../orders/list/billRow';
import { PeriodTitle } from '../orders/list/PeriodTitle';

const pageSize = 12;

const sorts = [
  ['active', '活跃度'],
  ['start_time', '开场时间'],
  ['bill_time', '订场时间'],
] as const;
/** What a key says and shows at 0, 1 and 2. */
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
        const [direction, lit] = directions[state];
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
              <SortArrows lit={lit} />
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
        <Art name="robot" width={80} />
        {!Number(item.is_talk) && <Badge style={styles.dot} />}
      </Box>
    }
    title={<PeriodTitle bill={item} />}
    detail={minuteText(item.created_time)}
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

const Off = ({ text, action, to }: { text: string; action: string; to: PlainRoute }) => (
  <SafeView>
    <Empty text={text} action={{ text: action, onPress: () => enter({ notOnDemo: true, to }) }} />
  </SafeView>
);

/** The orders in whose rooms the robot gathers the players. */
export default observer(function GatherPage() {
  const { stadium, chatGather } = rootStore;
  const { venue } = currentScope();
  const follow = useReloadOn(orderEvent);
  useEffect(
    () =>
      reaction(
        () => chatGather.openRoom,
        (orderId) => quietly(chatGather.noteTalk(orderId)),
      ),
    [],
  );
  if (venue && !stadium.kiko_robot)
    return <Off text="您还未开通Kiko机器人" action="立即开通" to="KoRobotAgree" />;
  if (venue && !stadium.join_talk)
    return <Off text="您还未开通Kiko邀我加入" action="去开启" to="AIBusinessRobot" />;
  return (
    <SafeView>
      <SortBar />
      <ListCard<BillRecord, object>
        question={venue}
        perpage={pageSize}
        load={load}
        getRef={(rows) => {
          follow(rows);
          chatGather.setRef(rows);
        }}
        loadingText="加载中..."
        empty="找不到符合结果"
        renderItem={({ item }) => <GatherRow item={item} />}
      />
    </SafeView>
  );
});
