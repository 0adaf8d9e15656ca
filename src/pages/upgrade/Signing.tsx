import { OutlineButton } from 'kovan-component/ActionButton';
import { balanced } from 'kovan-component/DialogCard';
import { Row } from 'kovan-component/layout';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { itemState, PROJECT_VIDEO_SIGN_AGREE, type ProjectItem } from '@/stores/upgrade/upgradeItems';
import { isOpeningVideo, openVideo } from './openVideo';

const styles = createStyle({ signing: { paddingHorizontal: 32, minHeight: 104, gap: 24 } });

/**
 * The state of the signing video, with a button to record or view it. A rejected video can be recorded again
 * at any time.
 */
export const Signing = observer(({ item, isWaiting }: { item: ProjectItem; isWaiting?: boolean }) => {
  const state = itemState(item);
  const isRejected = state === 'rejected';
  const time = formatTime('YYYY.MM.DD HH:mm', item.user_confirm_time);
  const isMissing = !time;
  const isStored = state === 'submitted' && !isMissing;
  const title = isMissing
    ? '视频签约未完成'
    : isRejected
      ? `* ${item.customer_content || '视频签约不合格'}`
      : `您已于${time} 完成视频签约`;
  const action = isMissing ? '视频签约' : isRejected ? '重新签约' : '查看';
  return (
    <Row centerV style={styles.signing}>
      <Text size={30} lineHeight={44} color={isRejected ? 'danger' : 'black'} style={[styles.flex, balanced]}>
        {title}
      </Text>
      {isStored && isWaiting ? (
        <Status kind="waiting">待审核</Status>
      ) : isMissing || isRejected || isStored ? (
        <OutlineButton
          small
          busy={isOpeningVideo()}
          onPress={() => openVideo(PROJECT_VIDEO_SIGN_AGREE, isStored)}
        >
          {action}
        </OutlineButton>
      ) : (
        <Status kind="done">审核通过</Status>
      )}
    </Row>
  );
});
