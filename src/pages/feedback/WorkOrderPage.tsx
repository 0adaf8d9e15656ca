import { Button } from 'kovan-component/button';
import { Image } from 'kovan-component/image';
import { showImageWith } from 'kovan-component/imageViewer/showImage';
import { Card, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { dayjs } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { useReturn } from '@/components/web/useReturn';
import type { WorkOrder, WorkOrderComment } from '@/stores/feedback/workOrderApi';
import { Composer } from './Composer';
import { kinds } from './kinds';

/** The order itself, or one of its replies. */
const Entry = observer(({ entry, title }: { entry: WorkOrder | WorkOrderComment; title: string }) => {
  const { created_time, content, attachmentList = [] } = entry;
  return (
    <Card color="white" style={[styles.plr32, styles.ptb24, styles.mt16]}>
      <Row spread>
        <Text size={32} bold>
          {title}
        </Text>
        <Text size={28} color="placeholder">
          {created_time && dayjs(created_time).format('YYYY.MM.DD HH:mm')}
        </Text>
      </Row>
      <Text size={28} lineHeight={44} color="placeholder" style={styles.mt16}>
        {content}
      </Text>
      {attachmentList.length > 0 && (
        <Row wrap style={styles.mt16}>
          {attachmentList.map((uri, index) => (
            <Button
              key={uri}
              accessibilityLabel={`图片${index + 1}`}
              style={[styles.mr16, styles.mb16]}
              onPress={() => showImageWith(attachmentList, index)}
            >
              <Image source={{ uri }} size={131} borderRadius={12} />
            </Button>
          ))}
        </Row>
      )}
    </Card>
  );
});

/** A work order with its replies, and the next one. */
export default observer(({ navigation, route }: ScreenProps<{ refresh: () => void }>) => {
  const { feedbackDetail } = rootStore;
  const { info } = feedbackDetail;
  const { title } = route.name === kinds.suggestion.route ? kinds.suggestion : kinds.feedback;
  useReturn(navigation, route, getParam({ route }, 'refresh'));
  return (
    <SafeView keyboard>
      <Entry entry={info} title={title(info)} />
      {info.comments?.map((comment, index) => (
        <Entry key={index} entry={comment} title={title(comment)} />
      ))}
      <Row height={16} />
      <Composer store={feedbackDetail} />
    </SafeView>
  );
});
