import { SafeView } from 'kovan-component/SafeView';
import { FailureBar } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useAnswer } from 'kovan-state/useAnswer';
import { styles } from 'kovan-style/style';
import { merge } from 'kovan-util/merge';
import { PersonHead } from '@/pages/members/member/PersonHead';
import { PersonTrades } from '@/pages/members/member/PersonTrades';
import { stadiumUserService } from '@/stores/accounts/stadiumUserService';
import type { VenueMember } from '@/stores/members/memberService';
import { countsOf } from '@/stores/members/stadiumCMember';
import { tradeService } from '@/stores/payments/tradeService';
import type { PlayerRecord } from '@/stores/people/playerTypes';
import { usePerson } from '@/stores/people/usePerson';
import { nameOfPlayer } from '../PlayerName';
import { editRemarkName } from './editRemarkName';

export interface PlayerInfoParams {
  /** Without it, the player who was loaded last. */
  item?: PlayerRecord;
  /** Gets the new name, for the row that led here. */
  updateRemarkName?: (name: string) => unknown;
}

/** As the parts that this page shares with the member's know people. */
function personOf(player: PlayerRecord): VenueMember {
  const { id = 0, vip_id = 0, username } = player;
  return { ...player, id: vip_id, user_id: id, name: nameOfPlayer(player), user_name: username };
}

/** What an answer leaves out; before it comes, that isn't known. */
const nothing = { monthly_cost: 0, ...countsOf({}) };

function Player(screen: ScreenProps<'StadiumInfoSettingUserInfo'>) {
  const { item, updateRemarkName } = getParams(screen);
  const player = usePerson(rootStore.stadiumCUser, item);
  const { id = 0 } = player;
  const stadium_id = currentScope().venue;
  // The row of a list doesn't know what the player has spent.
  const extra = useAnswer(() => stadiumUserService.postUserExtraInfo(id, stadium_id), [id], { quiet: true });
  const known = { ...(extra.data !== undefined && nothing), ...merge(player, extra.data ?? {}) };
  const person = personOf(known);
  return (
    <SafeView>
      <PersonTrades
        person={person}
        costs={{ 本月消费: known.monthly_cost }}
        ask={(query) => tradeService.getTradeList({ ...query, stadium_id, user_id: id })}
        onReload={extra.reload}
      >
        <PersonHead
          person={person}
          isMember={false}
          edit="编辑备注名"
          onEdit={() => editRemarkName(player, updateRemarkName)}
        />
        <FailureBar text={extra.failure?.message} onRetry={extra.reload} style={styles.mt16} />
      </PersonTrades>
    </SafeView>
  );
}

/** One ordinary player: who it is, how often they come, and what they have paid. */
export default function PlayerInfoPage(screen: ScreenProps<'StadiumInfoSettingUserInfo'>) {
  return <Player key={getParams(screen).item?.id} {...screen} />;
}
