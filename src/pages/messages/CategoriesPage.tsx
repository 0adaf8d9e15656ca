import { Card } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { log } from 'kovan-util/actionLog';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { indexEvent } from '@/stores/messages/events';
import { type NoticeCategory, noticeService } from '@/stores/messages/noticeService';
import { venueIdOf } from '@/stores/venueParams';
import { NoticeCategoryRow } from './NoticeCategoryRow';

/** The message centre: a row for each type of notice that the venue has. */
export default observer((screen: ScreenProps<'NoticeMessage'>) => {
  const { stadium, message } = rootStore;
  const stadium_id = venueIdOf({ stadium_id: getParam(screen, 'stadiumId') });
  // Without a venue there are no notices, so reset the unread count.
  useEffect(() => {
    if (!stadium_id) message.clear();
  }, [stadium_id]);
  const getRef = useReloadOn(indexEvent);
  const open = ({ title, list_type }: NoticeCategory) => {
    if (stadium.is_demo_stadium) log({ notice_key: '查看系统消息', stadium_id });
    message.clear();
    screen.navigation.navigate('NoticeMessageList', { title, list_type, stadiumId: stadium_id });
  };
  return (
    <SafeView>
      <Card flex color="white" overflow="hidden" style={styles.mtb16}>
        <RefreshView<NoticeCategory>
          flex
          getRef={getRef}
          loadMore={false}
          queryKey={stadium_id}
          api={async (page) =>
            stadium_id ? noticeService.getCategories({ page, stadium_id }) : { data: [] }
          }
          empty="暂无信息"
          renderItem={({ item }) => <NoticeCategoryRow category={item} onPress={() => open(item)} />}
        />
      </Card>
    </SafeView>
  );
});
