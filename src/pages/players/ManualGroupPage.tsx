import { BottomBar } from 'kovan-component/BottomBar';
import { confirm, isChanging, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { unsavedQuestion, useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { afterOrderChange } from '@/stores/orders/changes';
import { stadiumService } from '@/stores/venue/stadiumService';
import { allowAll, PlayerBrowser } from './PlayerBrowser';
import { PlayerList } from './PlayerList';

const minPlayers = 2;
const tooFewText = `请至少选择${minPlayers}位球友`;

const question = {
  title: '确定要发起手动组局吗？',
  contentText: 'Zuvek机器人组局会更精准。除非您很了解这些球友，否则不建议手动组局，容易打扰到球友。',
};

const leaveQuestion = { ...unsavedQuestion, contentText: '退出后，您所选择的球友将不会保存' };

/** Lets the manager choose the players for a game, instead of leaving that to the marketing robot. */
export default observer(function ManualGroupPage({ navigation }: ScreenProps) {
  const [list] = useState(() => new PlayerList());
  const leave = useLeaveQuestion(navigation, () => list.checkedRows.count > 0, leaveQuestion);

  async function group() {
    const chosen = { stadium_id: currentScope().venue, ids: list.checkedRows.ids };
    if (chosen.ids.length < minPlayers) return toastInfo(tooFewText);
    if (!(await confirm(question))) return;
    await sendChange('players.group', {
      send: () => stadiumService.postCreatePerception(chosen),
      onSuccess: () => list.checkedRows.clear(),
      successText: '组局成功',
      reload: afterOrderChange,
      repeatGuard: {
        key: `group ${chosen.stadium_id}`,
        action: '组局',
        shownIn: '订单列表',
        clearsForm: true,
      },
    });
    leave();
  }
  return (
    <PlayerBrowser
      navigation={navigation}
      list={list}
      canSelect={allowAll}
      bottomBar={
        <BottomBar
          text={`手动组局 (已选 ${list.checkedRows.count}人)`}
          missing={list.checkedRows.count < minPlayers && tooFewText}
          busy={isChanging('players.group')}
          onMissing={group}
          onPress={() => ignoreFailure(group())}
        />
      }
    />
  );
});
