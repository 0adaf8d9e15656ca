import { Box } from 'kovan-component/Box';
import { Card } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { clubService, pageSizes } from '@/stores/club/clubService';
import type { Bulletin } from '@/stores/club/types';
import { timesText } from './texts';

const styles = createStyle({
  list: { paddingTop: 16 },
  card: { marginBottom: 16, paddingHorizontal: 32, paddingVertical: 24, gap: 16 },
});

/** The club's past bulletins. */
export default observer(function BulletinsPage() {
  const { club, nav } = rootStore;
  return (
    <SafeView>
      <RefreshView<Bulletin>
        flex
        perpage={pageSizes.bulletins}
        queryKey={club.id}
        api={(page) => clubService.getLargeActivityHistory(page)}
        contentStyle={styles.list}
        loadingText="加载中"
        empty="暂无历史记录"
        renderItem={({ item }) => (
          <Card
            row
            centerV
            color="white"
            style={styles.card}
            onPress={() => nav.navigate('LargeActivityHistoryDetailPage', { activityId: item.id })}
          >
            <Box flex>
              <Text bold size={32} lineHeight={46} color="black" numberOfLines={2}>
                {item.title}
              </Text>
              <Text size={26} lineHeight={38} color="text2">
                {timesText(item)}
              </Text>
            </Box>
            <Icons name="arrow_right" size={28} color="hint" />
          </Card>
        )}
      />
    </SafeView>
  );
});
