import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { log } from 'kovan-util/actionLog';
import { now } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { TwoButtonBar } from '@/components/people/TwoButtonBar';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { timers } from '@/stores/core/timers';
import { playerPageSize } from '@/stores/people/stadiumCUser';
import { PlayerBrowser } from './PlayerBrowser';
import { PlayerList } from './PlayerList';

export interface ResultParams {
  /**
   * Marks the import step of a `Walkthrough` as done. Missing if the import page was opened from elsewhere.
   */
  setIsImportedPlayer?: () => unknown;
  /** Deselects all contacts on the import page. */
  clearCheck: () => unknown;
}

/**
 * Shows the venue's players after an import for a sales campaign. The import page stays open underneath, so
 * that the manager can import more.
 */
export default observer(function ImportResultPage(
  screen: ScreenProps<'StadiumInfoSettingUserAddFromContactResult'>,
) {
  const { navigation } = screen;
  const { setIsImportedPlayer, clearCheck } = getParams(screen);
  const { nav, stadiumCUser } = rootStore;
  const [list] = useState(
    () => new PlayerList({ pageSize: playerPageSize, fetchPage: stadiumCUser.getPlayers }),
  );

  function importMore() {
    if (!navigation.isFocused()) return;
    clearCheck?.();
    nav.pop();
  }
  useOnGoBack(navigation, importMore);

  function finish() {
    if (!navigation.isFocused()) return;
    if (setIsImportedPlayer) setIsImportedPlayer();
    else timers.after(800, () => toastInfo('Zuvek收到了，为您营销中…'));
    // Also close the import page, and return to the page that opened it. Unlike `navigate`, `goBack` keeps
    // that page's parameters.
    nav.goBack('StadiumInfoSettingUserAddFromContact');
  }
  return (
    <PlayerBrowser
      navigation={navigation}
      list={list}
      bottomBar={
        <TwoButtonBar
          prefix={`${now().format('YYYY.MM.DD HH:mm:ss')} 共`}
          count={list.total}
          other={{ text: '确定', onPress: finish }}
          text="继续导入"
          onPress={() => {
            log({ path: ['Zuvek机器人激活', '导入通讯录球友', '点击继续导入'] });
            importMore();
          }}
        />
      }
    />
  );
});
