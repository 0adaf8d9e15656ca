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
import { quietly } from 'kovan-util/failure';
import { runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo } from 'react';
import { contactRows, saveContacts, useContactPicker } from '@/components/people/contactImport';
import { withPhoneBook } from '@/components/people/phoneBookQuestion';
import { useLeave } from '@/components/screen/useLeave';
import { timers } from '@/stores/core/timers';
import { reloadHome } from '@/stores/home/reloadHome';
import { afterListChange } from '@/stores/members/changes';
import { playerService } from '@/stores/people/playerService';
import { ordinaryType } from '@/stores/people/playerTypes';
import type { ResultParams } from './ImportResultPage';

export interface ImportParams extends Pick<ResultParams, 'setIsImportedPlayer'> {
  /** The robot has asked for players, and the result page follows. */
  importPlayerFromGuide?: boolean;
  /** It opened with the question for the phone book. */
  first?: boolean;
}

/** The summary counts them: "共12人". */
const countIn = (summary: string) => Number(/共(\d+)人/.exec(summary)?.[1] ?? 0);

function countForRobot(count: number) {
  runInAction(() => (rootStore.stadiumCUser.importedPlayerCount += count));
  log({ path: ['Zuvek机器人激活', '导入通讯录球友', `导入球友${count}人`], import_player_count: count });
}

const importing = 'players.import';
const nobody = '请选择球友';

/** Makes players of contacts. */
export default observer(function ImportPage(screen: ScreenProps<'StadiumInfoSettingUserAddFromContact'>) {
  const { navigation } = screen;
  const { importPlayerFromGuide, first, setIsImportedPlayer } = getParams(screen);
  // An address gives it as a text.
  const isForRobot = String(importPlayerFromGuide) === 'true';
  const { nav, stadiumCUser } = rootStore;
  const { picker, clearCheck } = useContactPicker(navigation);
  const leave = useLeave(navigation);
  const { playersNoSecret } = stadiumCUser;
  const known = useMemo(() => playersNoSecret.flatMap(({ mobile }) => mobile ?? []), [playersNoSecret]);

  useEffect(() => {
    // Without them nobody is barred, and the servers leave out whom they know.
    quietly(stadiumCUser.getPlayers());
    // The robot's walkthrough opens the page without having asked.
    withPhoneBook(() => {});
  }, []);

  async function submit(chosen: ContactRecord[]) {
    if (!chosen.length) return toastInfo(nobody);
    const { venue } = currentScope();
    const players = {
      stadium_id: venue,
      stadium_vip: contactRows(chosen, ordinaryType, now()),
      is_tessaro: isForRobot ? 1 : 0,
    };
    await sendChange(importing, {
      send: async () => (await playerService.postContacts(players)).data ?? '',
      after: (summary) => isForRobot && venue === currentScope().venue && countForRobot(countIn(summary)),
      done: (summary) => summary,
      reload() {
        timers.after(1000, reloadHome);
        afterListChange();
      },
      once: { of: `players ${venue}`, act: '导入', records: '球友列表' },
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
        missing={nobody}
        busy={isChanging(importing)}
        disableChecks={known}
        onSubmit={(chosen) => quietly(submit(chosen))}
        onSave={first === true ? saveContacts : undefined}
      />
    </SafeView>
  );
});
