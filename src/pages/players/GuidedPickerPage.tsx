import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { PushBar } from '@/components/people/PushBar';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { nonMemberType } from '@/stores/people/playerTypes';
import { allowAll, PlayerBrowser } from './PlayerBrowser';
import { AddPlayers, SortAndFilter } from './PlayerHead';
import { PlayerList } from './PlayerList';
import { TapHere } from './TapHere';

/**
 * Step of the tutorial for precision marketing in which the manager sends the first message to themselves:
 * they are the only person in the list.
 */
export default observer(function GuidedPickerPage(screen: ScreenProps<'StadiumInfoSettingUserGuide'>) {
  const { navigation } = screen;
  const { nav, user } = rootStore;
  const { checkedMap, ...callbacks } = getParams(screen);
  const { id = 0, avatar, mobile } = user.info;
  const me = { id, avatar, mobile };
  const [list] = useState(
    () =>
      new PlayerList({
        checkedMap,
        user_type: nonMemberType,
        fetchPage: async () => ({ data: { data: [me] } }),
      }),
  );
  useOnGoBack(navigation, () => {
    callbacks.onCheckedUserCallback?.(list.checkedRows.map);
    if (navigation.isFocused()) nav.pop();
  });
  return (
    <PlayerBrowser
      navigation={navigation}
      list={list}
      isMaster
      isHeadLocked
      canSelect={allowAll}
      action={<AddPlayers />}
      head={<SortAndFilter isFixed list={list} />}
      bottomBar={<PushBar checkedRows={list.checkedRows} {...callbacks} />}
    >
      <TapHere onPress={() => list.checkedRows.toggle(me)} />
    </PlayerBrowser>
  );
});
