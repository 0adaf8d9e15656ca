import { useIsFocused } from '@react-navigation/native';
import { Button } from 'kovan-component/Box';
import { Image } from 'kovan-component/image';
import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { useLayoutEffect, useMemo } from 'react';
import { useOnReturn } from '@/components/web/useOnReturn';
import type { WorkOrder, WorkOrderComment } from '@/stores/feedback/workOrderApi';
import { Composer } from './Composer';
import { FeedbackCard, Heading } from './FeedbackCard';
import { kinds, type WorkOrderKind } from './kinds';

/** A card with the work order itself, or with one of its replies. */
const MessageCard = observer(
  ({ entry, kind }: { entry: WorkOrder | WorkOrderComment; kind: WorkOrderKind }) => {
    const { created_time, content, attachmentList = [] } = entry;
    return (
      <FeedbackCard>
        <Heading title={kind.title(entry)} time={formatTime('YYYY.MM.DD HH:mm', created_time)} />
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
      </FeedbackCard>
    );
  },
);

/**
 * Returns this screen's work order, and puts it into the store while the screen is on top. Several such
 * screens may be stacked, and a reply goes to the work order in the store.
 */
function useOpenOrder(item: WorkOrder): WorkOrder {
  const { info } = rootStore.feedbackDetail;
  const isOnTop = useIsFocused();
  const latest = useMemo(() => ({ order: item }), [item]);
  useLayoutEffect(() => {
    if (!isOnTop) return;
    const { feedbackDetail } = rootStore;
    feedbackDetail.setInfo(latest.order);
    // Keep the store's copy of the work order, because new replies are added to that copy.
    latest.order = feedbackDetail.info;
  }, [latest, isOnTop]);
  return info.id === item.id ? info : latest.order;
}

const emptyOrder: WorkOrder = {};

/**
 * Shows a work order (the manager's feedback, or a suggestion from a player) with its replies, and a form for
 * the next reply.
 */
export default observer(({ navigation, route }: ScreenProps<'FeedbackDetail' | 'PlayerSuggestionDetail'>) => {
  const order = useOpenOrder(getParam({ route }, 'item', emptyOrder));
  const kind = route.name === kinds.suggestion.route ? kinds.suggestion : kinds.feedback;
  useOnReturn(navigation, route, getParam({ route }, 'refresh'));
  return (
    <Composer store={rootStore.feedbackDetail} label="回复">
      <MessageCard entry={order} kind={kind} />
      {order.comments?.map((comment, index) => (
        <MessageCard key={index} entry={comment} kind={kind} />
      ))}
    </Composer>
  );
});
