import { useIsFocused } from '@react-navigation/native';
import { Button } from 'kovan-component/Box';
import { Image } from 'kovan-component/image';
import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { timeIn } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { useLayoutEffect, useMemo } from 'react';
import { useReturn } from '@/components/web/useReturn';
import type { WorkOrder, WorkOrderComment } from '@/stores/feedback/workOrderApi';
import { Composer } from './Composer';
import { type Kind, kinds } from './kinds';
import { Heading, Paper } from './Paper';

/** The order itself, or one of its replies. */
const Entry = observer(({ entry, kind }: { entry: WorkOrder | WorkOrderComment; kind: Kind }) => {
  const { created_time, content, attachmentList = [] } = entry;
  return (
    <Paper>
      <Heading title={kind.title(entry)} time={timeIn('YYYY.MM.DD HH:mm', created_time)} />
      {content ? (
        <Text size={28} lineHeight={44} color="black" style={styles.mt16}>
          {content}
        </Text>
      ) : null}
      {attachmentList.length > 0 && (
        <Row wrap>
          {attachmentList.map((uri, index) => (
            <Button
              key={uri}
              accessibilityLabel={`图片${index + 1}`}
              style={[styles.mr16, styles.mt16]}
              onPress={() => kind.showPicture(attachmentList, index)}
            >
              <Image source={{ uri }} size={131} borderRadius={12} />
            </Button>
          ))}
        </Row>
      )}
    </Paper>
  );
});

/** Several orders may lie above each other. The one on top is the store's, and gets the reply. */
function useOpenOrder(item: WorkOrder): WorkOrder {
  const { info } = rootStore.feedbackDetail;
  const isOnTop = useIsFocused();
  const own = useMemo(() => ({ order: item }), [item]);
  useLayoutEffect(() => {
    if (!isOnTop) return;
    const { feedbackDetail } = rootStore;
    feedbackDetail.setInfo(own.order);
    // It takes the replies that are still to come.
    own.order = feedbackDetail.info;
  }, [own, isOnTop]);
  return info.id === item.id ? info : own.order;
}

const none: WorkOrder = {};

/** A work order with its replies, and the next one. */
export default observer(({ navigation, route }: ScreenProps<'FeedbackDetail' | 'PlayerSuggestionDetail'>) => {
  const order = useOpenOrder(getParam({ route }, 'item', none));
  const kind = route.name === kinds.suggestion.route ? kinds.suggestion : kinds.feedback;
  useReturn(navigation, route, getParam({ route }, 'refresh'));
  return (
    <Composer store={rootStore.feedbackDetail} label="回复">
      <Entry entry={order} kind={kind} />
      {order.comments?.map((comment, index) => (
        <Entry key={index} entry={comment} kind={kind} />
      ))}
    </Composer>
  );
});
