import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { PushBar } from '@/components/people/PushBar';
import { useWayBack } from '@/components/screen/useWayBack';
import { ordinaryType } from '@/stores/people/playerTypes';
import { anybody, PlayerBrowser } from './PlayerBrowser';
import { AddPlayers, SortAndFilter } from './PlayerHead';
import { PlayerList } from './PlayerList';
import { TapHere } from './TapHere';

/** The manager's first message goes to himself: he is all that the list holds. */
export default observer(function GuidedPickerPage(screen: ScreenProps<'StadiumInfoSettingUserGuide'>) {
  const { navigation } = screen;
  const { nav, user } = rootStore;
  const { checkedMap, ...callbacks } = getParams(screen);
  const { id = 0, avatar, mobile } = user.info;
  const me = { id, avatar, mobile };
  const [list] = useState(
    () =>
      new PlayerList({ checkedMap, user_type: ordinaryType, ask: async () => ({ data: { data: [me] } }) }),
  );
  useWayBack(navigation, () => {
    callbacks.onCheckedUserCallback?.(list.ticks.map);
    if (navigation.isFocused()) nav.pop();
  });
  return (
    <PlayerBrowser
      navigation={navigation}
      list={list}
      isMaster
      isHeadLocked
      canTick={anybody}
      action={<AddPlayers />}
      head={<SortAndFilter isFixed list={list} />}
      bottomBar={<PushBar ticks={list.ticks} {...callbacks} />}
    >
      <TapHere onPress={() => list.ticks.toggle(me)} />
    </PlayerBrowser>
  );
});
