import { BottomBar } from 'kovan-component/BottomBar';
import { Intro } from 'kovan-intro-logic/Intro';
import { useIntro } from 'kovan-intro-logic/useIntro';
import { isChanging, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameScreen, trackScreen } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { now } from 'kovan-util/clock';
import { ignoreFailure, markHandled } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { TotalsBar } from '@/components/list/TotalsBar';
import { type PeopleListParams, PushBar } from '@/components/people/PushBar';
import { withPhoneBook } from '@/components/people/phoneBookQuestion';
import { TwoButtonBar } from '@/components/people/TwoButtonBar';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { afterListChange } from '@/stores/members/changes';
import { playerService } from '@/stores/people/playerService';
import { nonMemberType, type VenuePlayer } from '@/stores/people/playerTypes';
import { BarButtons } from '../orders/list/BillSummaryBar';
import { ImportBenefitsDialog, NoPlayersDialog } from './ImportBenefitsDialog';
import { allowAll, PlayerBrowser } from './PlayerBrowser';
import { AddPlayers, SortAndFilter } from './PlayerHead';
import { PlayerList } from './PlayerList';

export interface PlayerListParams extends PeopleListParams<VenuePlayer> {
  /** Whether players can be made members here. */
  multiMarkToVip?: boolean;
  /** Whether the players are imported for a sales campaign. Passed on to the import page. */
  importPlayerFromGuide?: boolean;
}

/** The tour that highlights the button for adding players. */
const addingTour = 'StadiumInfoSettingUser';

const markAction = 'players.makeMembers';
const nobodyChosenText = '请先选择球友';

const isNonMember = ({ vip_id }: VenuePlayer) => !vip_id;

/** The venue's players, including its members. */
export default observer(function PlayerListPage(screen: ScreenProps<'StadiumInfoSettingUser'>) {
  const { navigation } = screen;
  const { stadium, alert, applyProgress, nav } = rootStore;
  const { checkbox, checkedMap, multiMarkToVip, importPlayerFromGuide, ...callbacks } = getParams(screen);
  const [list] = useState(() => new PlayerList({ checkedMap, user_type: checkbox ? nonMemberType : 0 }));
  const [isMarking, setMarking] = useState(false);

  const tour = useIntro({ group: addingTour, onContentPress: () => ignoreFailure(add()) });
  useEffect(() => {
    const callback = async () => {
      const isHere = trackScreen();
      await ImportBenefitsDialog.show();
      const start = { key: 'showStadiumInfoSettingUserIntro', defaultValue: 'no', callback: tour.start };
      if (isHere()) ignoreFailure(stadium.once(start));
    };
    if (stadium.is_apply_setting && !applyProgress?.userIsSetting)
      stadium.once({ key: 'stadiumUserSetting', callback });
  }, [tour]);

  const close = () => navigation.isFocused() && nav.pop();
  useOnGoBack(navigation, () => {
    if (isMarking) return setMarkingMode(false);
    callbacks.onCheckedUserCallback?.(list.checkedRows.map);
    markHandled(list.onSureAdd(true));
    close();
  });

  function setMarkingMode(isOn: boolean) {
    list.checkedRows.clear();
    setMarking(isOn);
  }

  async function makeMembers() {
    const { ids } = list.checkedRows;
    if (!ids.length) return toastInfo(nobodyChosenText);
    const { venue } = currentScope();
    await sendChange(markAction, {
      send: () => playerService.postUpgrade(venue, ids),
      onSuccess: () => setMarkingMode(false),
      successText: '标注成功',
      reload: afterListChange,
    });
  }

  async function finish() {
    const { total } = await ifSameScreen(list.countAllPlayers()).catch(alert.rejectWith);
    if (!total && !(await NoPlayersDialog.show())) return;
    await list.onSureAdd();
    close();
  }

  const add = () =>
    withPhoneBook(() => nav.navigate('StadiumInfoSettingUserAddFromContact', { importPlayerFromGuide }));

  const isApplying = !stadium.is_demo_stadium_or_online;
  const { counts } = list;
  const bar = checkbox ? (
    <PushBar checkedRows={list.checkedRows} {...callbacks} />
  ) : isMarking ? (
    <TwoButtonBar
      prefix="已选 "
      count={list.checkedRows.count}
      other={{ text: '返回', onPress: () => setMarkingMode(false) }}
      text="确定"
      missing={!list.checkedRows.count && nobodyChosenText}
      busy={isChanging(markAction)}
      onMissing={makeMembers}
      onPress={() => ignoreFailure(makeMembers())}
    />
  ) : (
    <>
      <TotalsBar
        prefix={multiMarkToVip ? undefined : now().format('YYYY.MM.DD HH:mm:ss')}
        count={list.total}
        unit="人"
        breakdown={{ 会员用户: counts?.vip_count, 普通球友: counts?.user_count }}
        failed={Boolean(list.rows?.failure)}
      >
        {multiMarkToVip && stadium.isImportVip() && (
          <BarButtons ops={{ 标注为会员: () => setMarkingMode(true) }} />
        )}
      </TotalsBar>
      {isApplying && !multiMarkToVip && (
        <BottomBar
          text="完成"
          busy={alert.loading('finishPlayers')}
          onPress={() => ignoreFailure(alert.baseFetch('finishPlayers', finish, [], false))}
        />
      )}
    </>
  );
  return (
    <PlayerBrowser
      navigation={navigation}
      list={list}
      canSelect={checkbox ? allowAll : isMarking ? isNonMember : undefined}
      action={
        <Intro group={addingTour} step={0} label="添加用户" content="从这里添加球友">
          <AddPlayers onPress={() => ignoreFailure(add())} />
        </Intro>
      }
      head={<SortAndFilter list={list} isFixed={checkbox} />}
      hint={isApplying ? '点击右上角添加用户' : undefined}
      bottomBar={bar}
    />
  );
});
