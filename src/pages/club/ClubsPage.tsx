/*
 * Lists the clubs of the current stadium in pages and leads from a row to that club's chat. A tap
 * changes the current club in the root store, which other pages read too, and marks the row until
 * the chat call has finished. `getRef` connects the list to the `clubEvents.clubs` event.
 */
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { clubService, pageSizes } from '@/stores/club/clubService';
import { clubEvents } from '@/stores/club/events';
import type { ClubRow } from '@/stores/club/types';
import { ClubCard } from './ClubCard';

/**
 * The venue's clubs. A tap opens a club's home page. If several are tapped on a slow connection, the last one
 * opens.
 */
export default observer(function ClubsPage() {
  const { club, stadium } = rootStore;
  const [opening, setOpening] = useState<ClubRow>();
  const getRef = useReloadOn(clubEvents.clubs);

  async function open(row: ClubRow) {
    // This has to come first: `goChatIndexPage` takes no club, so it depends on the one chosen
    // here.
    club.choose(row.id);
    setOpening(row);
    await club.chatControllerInstance.goChatIndexPage();
    // Clears the mark only if it is still this row's. If A and then B are tapped, the end of A's
    // call finds B and leaves it marked. The updater form is needed because `opening` in this
    // closure is out of date by now.
    setOpening((newest) => (newest === row ? undefined : newest));
  }

  return (
    <SafeView>
      <RefreshView<ClubRow>
        flex
        getRef={getRef}
        perpage={pageSizes.clubs}
        queryKey={stadium.info.id}
        api={(page) => clubService.getStadiumClubs(page)}
        contentStyle={styles.pt16}
        empty="暂无俱乐部"
        renderItem={({ item }) => (
          <ClubCard club={item} isOpening={item === opening} onPress={() => open(item)} />
        )}
      />
    </SafeView>
  );
});
