import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { SYS_TYPE } from 'kovan-util/constants';
import { eventBus } from 'kovan-util/eventBus';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { indexEvent, listEvent } from '@/stores/messages/events';
import { type NoticeRecord, noticeService, page_size } from '@/stores/messages/noticeService';
import { venueIdOf } from '@/stores/venueParams';
import { Notice } from './notices/Notice';

/** Reloads the unread counts, because only the server knows which notices have been read. */
function reloadUnreadCounts() {
  eventBus.emit(indexEvent);
  rootStore.message.getData();
}

/** The notices of one category, the newest first. */
export default observer((screen: ScreenProps<'NoticeMessageList'>) => {
  const list_type = Number(getParam(screen, 'list_type')) || SYS_TYPE;
  const stadium_id = venueIdOf({ stadium_id: getParam(screen, 'stadiumId') });
  const getRef = useReloadOn(listEvent);
  useEffect(() => reloadUnreadCounts, []);
  return (
    <SafeView>
      <RefreshView<NoticeRecord>
        flex
        getRef={getRef}
        perpage={page_size}
        queryKey={[stadium_id, list_type]}
        api={async (page) =>
          stadium_id ? noticeService.getNotices({ page, list_type, stadium_id }) : { data: [] }
        }
        contentStyle={styles.pt16}
        empty="暂无信息"
        renderItem={({ item }) => <Notice message={item} />}
      />
    </SafeView>
  );
});
