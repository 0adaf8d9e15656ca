import { type PagedList, RefreshView } from 'kovan-component/list/RefreshView';
import { Text } from 'kovan-component/text';
import type { Navigator } from 'kovan-state/navigator';
import { colors } from 'kovan-style/colors';
import { styles } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
import { useRef } from 'react';
import type { WorkOrder } from '@/stores/feedback/workOrderApi';
import { FeedbackCard, Heading } from './FeedbackCard';
import { type KindName, kinds, page_size } from './kinds';

interface WorkOrderListProps {
  kind: KindName;
  navigation: Navigator;
  getRef?: (list: PagedList) => void;
}

export function WorkOrderList({ kind, navigation, getRef }: WorkOrderListProps) {
  const { load, route, rowTitle } = kinds[kind];
  const list = useRef<PagedList>(undefined);
  const refresh = () => list.current?.pull();
  return (
    <RefreshView<WorkOrder>
      flex
      api={load}
      perpage={page_size}
      getRef={(rows) => {
        list.current = rows;
        getRef?.(rows);
      }}
      empty="暂无消息"
      renderItem={({ item }) => (
        <FeedbackCard
          style={[styles.mlr16, styles.mt24]}
          onPress={() => navigation.navigate(route, { item, refresh })}
        >
          <Heading title={rowTitle(item)} time={formatTime('MM月DD日', item.created_time)} />
          <Text size={28} lineHeight={44} color="black" style={styles.mtb16}>
            {item.content}
          </Text>
          <Text size={28} color="text2" align="right">
            回复({item.comments?.length ?? 0}条)
          </Text>
        </FeedbackCard>
      )}
      style={{ backgroundColor: colors.black }}
    />
  );
}
