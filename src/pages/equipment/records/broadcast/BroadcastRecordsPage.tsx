import { Box } from 'kovan-component/Box';
import { Card } from 'kovan-component/layout';
import { type PagedList, RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { now } from 'kovan-util/clock';
import { formatTime } from 'kovan-util/date';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { type BroadcastRecord, broadcast, getAudioBroadcastList } from './broadcast';

const styles = createStyle({
  card: { marginTop: 16, paddingHorizontal: 32, paddingVertical: 24, gap: 16 },
});

const repeat = (item: BroadcastRecord, list: PagedList<BroadcastRecord>) =>
  ignoreFailure(
    broadcast(item.content, () => {
      const index = list.list.indexOf(item);
      if (index >= 0) list.updateItem(index, { ...item, updated_time: now().format('YYYY-MM-DD HH:mm:ss') });
    }),
  );

/** Earlier broadcasts. Tapping one repeats it. */
export default observer(function BroadcastRecordsPage() {
  const stadium_id = currentScope().venue;
  return (
    <SafeView>
      <RefreshView<BroadcastRecord>
        flex
        queryKey={stadium_id}
        loadMore={false}
        api={(page) => getAudioBroadcastList({ page, stadium_id })}
        empty="找不到符合结果"
        renderItem={({ item, scrollRef }) => (
          <Card color="white" style={styles.card} onPress={() => repeat(item, scrollRef)}>
            <Text bold size={32} lineHeight={46} color="black">
              {item.content}
            </Text>
            <Box row centerV spread>
              <Text size={28} color="text2">
                {formatTime('YYYY.MM.DD HH:mm:ss', item.updated_time)}
              </Text>
              <Icons name="notice" size={40} color="brandText" />
            </Box>
          </Card>
        )}
      />
    </SafeView>
  );
});
