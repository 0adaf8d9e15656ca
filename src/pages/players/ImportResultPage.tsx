import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { log } from 'kovan-util/actionLog';
import { now } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { TwoButtonBar } from '@/components/people/TwoButtonBar';
import { useWayBack } from '@/components/screen/useWayBack';
import { timers } from '@/stores/core/timers';
import { playersAtOnce } from '@/stores/people/stadiumCUser';
import { PlayerBrowser } from './PlayerBrowser';
import { PlayerList } from './PlayerList';

export interface ResultParams {
  /** Tells the page that wanted them that its step is done. */
  setIsImportedPlayer?: () => unknown;
  /** Unticks all in the phone book. */
  clearCheck: () => unknown;
}

/** The venue's players after an import for the robot. The phone book stays below. */
export default observer(function ImportResultPage(
  screen: ScreenProps<'StadiumInfoSettingUserAddFromContactResult'>,
) {
  const { navigation } = screen;
  const { setIsImportedPlayer, clearCheck } = getParams(screen);
  const { nav, stadiumCUser } = rootStore;
  const [list] = useState(() => new PlayerList({ pageSize: playersAtOnce, ask: stadiumCUser.getPlayers }));

  function again() {
    if (!navigation.isFocused()) return;
    clearCheck?.();
    nav.pop();
  }
  useWayBack(navigation, again);

  function finish() {
    if (!navigation.isFocused()) return;
    if (setIsImportedPlayer) setIsImportedPlayer();
    else timers.after(800, () => toastInfo('Zuvek收到了，为您营销中…'));
    // Down to the page that wanted them, which keeps its parameters.
    nav.goBack('StadiumInfoSettingUserAddFromContact');
  }
  return (
    <PlayerBrowser
      navigation={navigation}
      list={list}
      bottomBar={
        <TwoButtonBar
          lead={`${now().format('YYYY.MM.DD HH:mm:ss')} 共`}
          count={list.total}
          other={{ text: '确定', onPress: finish }}
          text="继续导入"
          onPress={() => {
            log({ path: ['Zuvek机器人激活', '导入通讯录球友', '点击继续导入'] });
            again();
          }}
        />
      }
    />
  );
});
