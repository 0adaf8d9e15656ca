import { Box } from 'kovan-component/Box';
import { rowsOf } from 'kovan-component/list/PagedList';
import { Sheet } from 'kovan-component/Sheet';
import { Empty, FailureBar, LoadingOrError } from 'kovan-component/states';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import type { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import type { BoxMessage, Page } from '@/stores/club/types';

const styles = createStyle({
  row: { marginHorizontal: 32, paddingVertical: 24, gap: 4, borderBottomWidth: 2 },
});

interface MessageBoxProps {
  request: ReturnType<typeof useRequest<Page<BoxMessage>>>;
  visible: boolean;
  onClose: () => void;
}

/** The latest system messages to the club. */
export function MessageBox({ request, visible, onClose }: MessageBoxProps) {
  const { data, failure, reload } = request;
  const messages = rowsOf(data);
  const showAll = () => {
    onClose();
    rootStore.nav.navigate('ChatBoxMessagePage');
  };
  return (
    <Sheet visible={visible} title="系统消息" onClose={onClose}>
      {data && <FailureBar text={failure?.message} onRetry={reload} />}
      {data === undefined ? (
        <LoadingOrError failure={failure} onRetry={reload} />
      ) : messages.length ? (
        <>
          <Box right>
            <TextButton style={styles.plr32} onPress={showAll}>
              查看全部
            </TextButton>
          </Box>
          {messages.map(({ content, created_time }, at) => (
            <Box key={at} bcolor="underline" style={styles.row}>
              <Text size={26} lineHeight={38} color="text2">
                {created_time}
              </Text>
              <Text size={32} lineHeight={46} color="black">
                {content}
              </Text>
            </Box>
          ))}
        </>
      ) : (
        <Empty text="暂无消息" />
      )}
    </Sheet>
  );
}
