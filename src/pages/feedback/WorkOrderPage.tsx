import { Button } from 'kovan-component/button';
import { Image } from 'kovan-component/image';
import { showImageWith } from 'kovan-component/imageViewer/showImage';
import { Row } from 'kovan-component/layout';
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
import { Heading, Paper } from './Paper';

/** The order itself, or one of its replies. */
const Entry = observer(({ entry, title }: { entry: WorkOrder | WorkOrderComment; title: string }) => {
  const { created_time, content, attachmentList = [] } = entry;
  return (
    <Paper>
      <Heading title={title} time={created_time && dayjs(created_time).format('YYYY.MM.DD HH:mm')} />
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
              onPress={() => showImageWith(attachmentList, index)}
            >
              <Image source={{ uri }} size={131} borderRadius={12} />
            </Button>
          ))}
        </Row>
      )}
    </Paper>
  );
});

/** A work order with its replies, and the next one. */
export default observer(({ navigation, route }: ScreenProps<{ refresh: () => void }>) => {
  const { feedbackDetail } = rootStore;
  const { info } = feedbackDetail;
  const { title } = route.name === kinds.suggestion.route ? kinds.suggestion : kinds.feedback;
  useReturn(navigation, route, getParam({ route }, 'refresh'));
  return (
    <Composer store={feedbackDetail} label="回复">
      <Entry entry={info} title={title(info)} />
      {info.comments?.map((comment, index) => (
        <Entry key={index} entry={comment} title={title(comment)} />
      ))}
    </Composer>
  );
});
