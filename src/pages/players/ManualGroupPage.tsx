import { BottomBar } from 'kovan-component/BottomBar';
import { confirm, isChanging, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { unsaved, useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { afterOrderChange } from '@/stores/orders/changes';
import { stadiumService } from '@/stores/venue/stadiumService';
import { anybody, PlayerBrowser } from './PlayerBrowser';
import { PlayerList } from './PlayerList';

const least = 2;
const tooFew = `请至少选择${least}位球友`;

const question = {
  title: '确定要发起手动组局吗？',
  contentText: 'Zuvek机器人组局会更精准。除非您很了解这些球友，否则不建议手动组局，容易打扰到球友。',
};

const unsent = { ...unsaved, contentText: '退出后，您所选择的球友将不会保存' };

/** Brings players together for a game whom the manager chooses, in place of the robot. */
export default observer(function ManualGroupPage({ navigation }: ScreenProps) {
  const [list] = useState(() => new PlayerList());
  const leave = useLeaveQuestion(navigation, () => list.ticks.count > 0, unsent);

  async function group() {
    const chosen = { stadium_id: currentScope().venue, ids: list.ticks.ids };
    if (chosen.ids.length < least) return toastInfo(tooFew);
    if (!(await confirm(question))) return;
    await sendChange('players.group', {
      send: () => stadiumService.postCreatePerception(chosen),
      after: () => list.ticks.clear(),
      done: '组局成功',
      reload: afterOrderChange,
      once: { of: `group ${chosen.stadium_id}`, act: '组局', records: '订单列表', empties: true },
    });
    leave();
  }
  return (
    <PlayerBrowser
      navigation={navigation}
      list={list}
      canTick={anybody}
      bottomBar={
        <BottomBar
          text={`手动组局 (已选 ${list.ticks.count}人)`}
          missing={list.ticks.count < least && tooFew}
          busy={isChanging('players.group')}
          onMissing={group}
          onPress={() => quietly(group())}
        />
      }
    />
  );
});
