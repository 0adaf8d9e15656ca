import { Card, Row } from 'kovan-component/layout';
import { type PagedList, RefreshView } from 'kovan-component/list/RefreshView';
import { Text } from 'kovan-component/text';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { dayjs } from 'kovan-util/clock';
import { useRef } from 'react';
import type { WorkOrder } from '@/stores/feedback/workOrderApi';
import { type KindName, kinds, page_size } from './kinds';

interface WorkOrderListProps {
  kind: KindName;
  navigation: Navigator;
  getRef?: (list: PagedList) => void;
}

export function WorkOrderList({ kind, navigation, getRef }: WorkOrderListProps) {
  const { load, route, rowTitle } = kinds[kind];
  const list = useRef<PagedList>(undefined);
  const open = (item: WorkOrder) => {
    rootStore.feedbackDetail.setInfo(item);
    navigation.navigate(route, { item, refresh: () => list.current?.onHeaderRefresh() });
  };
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
        <Card color="white" style={[styles.plr32, styles.ptb24, styles.mt16]} onPress={() => open(item)}>
          <Row spread>
            <Text size={32} bold>
              {rowTitle(item)}
            </Text>
            <Text size={28} color="placeholder">
              {dayjs(item.created_time).format('MM月DD日')}
            </Text>
          </Row>
          <Text size={28} lineHeight={44} style={styles.mtb16}>
            {item.content}
          </Text>
          <Text size={28} color="placeholder" align="right">
            回复({item.comments?.length ?? 0}条)
          </Text>
        </Card>
      )}
      style={{ backgroundColor: '#1e1e1e' }}
    />
  );
}
