import { BottomBar } from 'kovan-component/BottomBar';
import { Intro } from 'kovan-intro-logic/Intro';
import { useIntro } from 'kovan-intro-logic/useIntro';
import { isChanging, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, stillHere, whileHere } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { now } from 'kovan-util/clock';
import { handled, quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { TotalsBar } from '@/components/list/TotalsBar';
import { type PickerParams, PushBar } from '@/components/people/PushBar';
import { withPhoneBook } from '@/components/people/phoneBookQuestion';
import { TwoButtonBar } from '@/components/people/TwoButtonBar';
import { useWayBack } from '@/components/screen/useWayBack';
import { afterListChange } from '@/stores/members/changes';
import { playerService } from '@/stores/people/playerService';
import { ordinaryType, type VenuePlayer } from '@/stores/people/playerTypes';
import { BarButtons } from '../orders/list/BillSummaryBar';
import { ImportBenefitsDialog, NoPlayersDialog } from './ImportBenefitsDialog';
import { anybody, PlayerBrowser } from './PlayerBrowser';
import { AddPlayers, SortAndFilter } from './PlayerHead';
import { PlayerList } from './PlayerList';

export interface PlayerListParams extends PickerParams<VenuePlayer> {
  /** Players can be made members here. */
  multiMarkToVip?: boolean;
  /** The robot has asked for players: it hears of those who are imported. */
  importPlayerFromGuide?: boolean;
}

/** It lights the button that adds players. */
const addingTour = 'StadiumInfoSettingUser';

const marking = 'players.makeMembers';
const nobody = '请先选择球友';

const isNoMember = ({ vip_id }: VenuePlayer) => !vip_id;

/** The venue's players, its members among them. */
export default observer(function PlayerListPage(screen: ScreenProps<'StadiumInfoSettingUser'>) {
  const { navigation } = screen;
  const { stadium, alert, applyProgress, nav } = rootStore;
  const { checkbox, checkedMap, multiMarkToVip, importPlayerFromGuide, ...callbacks } = getParams(screen);
  const [list] = useState(() => new PlayerList({ checkedMap, user_type: checkbox ? ordinaryType : 0 }));
  const [isMarking, setMarking] = useState(false);

  const hint = useIntro({ group: addingTour, onContentPress: () => quietly(add()) });
  useEffect(() => {
    const callback = async () => {
      const isHere = stillHere();
      await ImportBenefitsDialog.show();
      const start = { key: 'showStadiumInfoSettingUserIntro', defaultValue: 'no', callback: hint.start };
      if (isHere()) quietly(stadium.once(start));
    };
    if (stadium.is_apply_setting && !applyProgress?.userIsSetting)
      stadium.once({ key: 'stadiumUserSetting', callback });
  }, [hint]);

  const close = () => navigation.isFocused() && nav.pop();
  useWayBack(navigation, () => {
    if (isMarking) return mark(false);
    callbacks.onCheckedUserCallback?.(list.ticks.map);
    handled(list.onSureAdd(true));
    close();
  });

  function mark(isOn: boolean) {
    list.ticks.clear();
    setMarking(isOn);
  }

  async function makeMembers() {
    const { ids } = list.ticks;
    if (!ids.length) return toastInfo(nobody);
    const { venue } = currentScope();
    await sendChange(marking, {
      send: () => playerService.postUpgrade(venue, ids),
      after: () => mark(false),
      done: '标注成功',
      reload: afterListChange,
    });
  }

  async function finish() {
    const { total } = await whileHere(list.countEverybody()).catch(alert.rejectWith);
    if (!total && !(await NoPlayersDialog.show())) return;
    await list.onSureAdd();
    close();
  }

  const add = () =>
    withPhoneBook(() => nav.navigate('StadiumInfoSettingUserAddFromContact', { importPlayerFromGuide }));

  const isApplying = !stadium.is_demo_stadium_or_online;
  const { counts } = list;
  const bar = checkbox ? (
    <PushBar ticks={list.ticks} {...callbacks} />
  ) : isMarking ? (
    <TwoButtonBar
      lead="已选 "
      count={list.ticks.count}
      other={{ text: '返回', onPress: () => mark(false) }}
      text="确定"
      missing={!list.ticks.count && nobody}
      busy={isChanging(marking)}
      onMissing={makeMembers}
      onPress={() => quietly(makeMembers())}
    />
  ) : (
    <>
      <TotalsBar
        lead={multiMarkToVip ? undefined : now().format('YYYY.MM.DD HH:mm:ss')}
        count={list.total}
        unit="人"
        parts={{ 会员用户: counts?.vip_count, 普通球友: counts?.user_count }}
        failed={Boolean(list.rows?.failure)}
      >
        {multiMarkToVip && stadium.isImportVip() && <BarButtons ops={{ 标注为会员: () => mark(true) }} />}
      </TotalsBar>
      {isApplying && !multiMarkToVip && (
        <BottomBar
          text="完成"
          busy={alert.loading('finishPlayers')}
          onPress={() => quietly(alert.baseFetch('finishPlayers', finish, [], false))}
        />
      )}
    </>
  );
  return (
    <PlayerBrowser
      navigation={navigation}
      list={list}
      canTick={checkbox ? anybody : isMarking ? isNoMember : undefined}
      action={
        <Intro group={addingTour} step={0} label="添加用户" content="从这里添加球友">
          <AddPlayers onPress={() => quietly(add())} />
        </Intro>
      }
      head={<SortAndFilter list={list} isFixed={checkbox} />}
      hint={isApplying ? '点击右上角添加用户' : undefined}
      bottomBar={bar}
    />
  );
});
