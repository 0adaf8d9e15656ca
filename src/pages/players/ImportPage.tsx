import { SafeView } from 'kovan-component/SafeView';
import { Contact } from 'kovan-contact/Contact';
import type { ContactRecord } from 'kovan-contact/records';
import { isChanging, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { log } from 'kovan-util/actionLog';
import { now } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo } from 'react';
import { saveContacts, toContactRows, useContactPicker } from '@/components/people/contactImport';
import { withPhoneBook } from '@/components/people/phoneBookQuestion';
import { useLeave } from '@/components/screen/useLeave';
import { timers } from '@/stores/core/timers';
import { reloadHome } from '@/stores/home/reloadHome';
import { afterListChange } from '@/stores/members/changes';
import { playerService } from '@/stores/people/playerService';
import { nonMemberType } from '@/stores/people/playerTypes';
import type { ResultParams } from './ImportResultPage';

export interface ImportParams extends Pick<ResultParams, 'setIsImportedPlayer'> {
  /** Whether the players are imported for a sales campaign. If so, the result page opens after the import. */
  importPlayerFromGuide?: boolean;
  /**
   * Whether the manager has just granted access to the phone book. If so, the selected contacts are also
   * saved on the servers before the import.
   */
  first?: boolean;
}

/** Extracts the number of imported players from the server's summary, such as "共12人". */
const parseImportedCount = (summary: string) => Number(/共(\d+)人/.exec(summary)?.[1] ?? 0);

function recordRobotImport(count: number) {
  runInAction(() => (rootStore.stadiumCUser.importedPlayerCount += count));
  log({ path: ['Zuvek机器人激活', '导入通讯录球友', `导入球友${count}人`], import_player_count: count });
}

const importAction = 'players.import';
const nobodyChosenText = '请选择球友';

/** Lets the manager select contacts from the phone book and import them as players. */
export default observer(function ImportPage(screen: ScreenProps<'StadiumInfoSettingUserAddFromContact'>) {
  const { navigation } = screen;
  const { importPlayerFromGuide, first, setIsImportedPlayer } = getParams(screen);
  // Convert the parameter: after a page reload, it comes from the URL as the string 'true'.
  const isForRobot = String(importPlayerFromGuide) === 'true';
  const { nav, stadiumCUser } = rootStore;
  const { picker, clearCheck } = useContactPicker(navigation);
  const leave = useLeave(navigation);
  const { playersNoSecret } = stadiumCUser;
  const playerMobiles = useMemo(
    () => playersNoSecret.flatMap(({ mobile }) => mobile ?? []),
    [playersNoSecret],
  );

  useEffect(() => {
    // Load the players, so that contacts who are already players can't be selected. If this fails, the
    // servers skip those contacts.
    ignoreFailure(stadiumCUser.getPlayers());
    // Ask for access to the phone book here, because sales campaigns open this page without asking.
    withPhoneBook(() => {});
  }, []);

  async function submit(chosen: ContactRecord[]) {
    if (!chosen.length) return toastInfo(nobodyChosenText);
    const { venue } = currentScope();
    const players = {
      stadium_id: venue,
      stadium_vip: toContactRows(chosen, nonMemberType, now()),
      is_tessaro: isForRobot ? 1 : 0,
    };
    await sendChange(importAction, {
      send: async () => (await playerService.postContacts(players)).data ?? '',
      onSuccess: (summary) =>
        isForRobot && venue === currentScope().venue && recordRobotImport(parseImportedCount(summary)),
      successText: (summary) => summary,
      reload() {
        timers.after(1000, reloadHome);
        afterListChange();
      },
      repeatGuard: { key: `players ${venue}`, action: '导入', shownIn: '球友列表' },
    });
    if (!isForRobot) return leave();
    nav.navigate('StadiumInfoSettingUserAddFromContactResult', { setIsImportedPlayer, clearCheck });
  }

  return (
    <SafeView>
      <Contact
        showMobile
        ref={picker}
        submitBtnTxt="导入"
        missing={nobodyChosenText}
        busy={isChanging(importAction)}
        disableChecks={playerMobiles}
        onSubmit={(chosen) => ignoreFailure(submit(chosen))}
        onSave={first === true ? saveContacts : undefined}
      />
    </SafeView>
  );
});
