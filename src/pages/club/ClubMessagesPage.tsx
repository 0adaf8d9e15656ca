/*
 * Loads the current club's message box page by page and draws each message as a card with its
 * content and time.
 */
import { Card } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { clubService, pageSizes } from '@/stores/club/clubService';
import type { BoxMessage } from '@/stores/club/types';

const styles = createStyle({
  list: { paddingTop: 16 },
  card: { marginBottom: 16, paddingHorizontal: 32, paddingVertical: 24, gap: 8 },
});

/** All system messages to the club. */
export default observer(function ClubMessagesPage() {
  // The request is given only a page number, so `queryKey` is what ties the list to one club. The
  // component observes the id, and choosing another club renders the list with a new key. The page
  // size comes from the same module as the request, which keeps the two together.
  return (
    <SafeView>
      <RefreshView<BoxMessage>
        flex
        perpage={pageSizes.messages}
        queryKey={rootStore.club.id}
        api={(page) => clubService.getMessageBoxList(page)}
        contentStyle={styles.list}
        empty="暂无消息"
        renderItem={({ item }) => (
          <Card color="white" style={styles.card}>
            <Text size={32} lineHeight={46} color="black">
              {item.content}
            </Text>
            <Text size={26} color="text2">
              {item.created_time}
            </Text>
          </Card>
        )}
      />
    </SafeView>
  );
});
