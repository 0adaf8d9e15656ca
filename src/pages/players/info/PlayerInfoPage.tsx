import { SafeView } from 'kovan-component/SafeView';
import { FailureBar } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useRequest } from 'kovan-state/useRequest';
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
  /** The player to show. By default, the one in the `stadiumCUser` store. */
  item?: PlayerRecord;
  /** Called with the new name, to update the row that opened this page. */
  updateRemarkName?: (name: string) => unknown;
}

/**
 * Converts a player to a member record, because the components that this page shares with the member page
 * expect one.
 */
function toMember(player: PlayerRecord): VenueMember {
  const { id = 0, vip_id = 0, username } = player;
  return { ...player, id: vip_id, user_id: id, name: nameOfPlayer(player), user_name: username };
}

/**
 * Defaults for the amounts and counts that the response leaves out. Only used once there is a response:
 * before that, 0 would be wrong.
 */
const defaultFigures = { monthly_cost: 0, ...countsOf({}) };

function Player(screen: ScreenProps<'StadiumInfoSettingUserInfo'>) {
  const { item, updateRemarkName } = getParams(screen);
  const player = usePerson(rootStore.stadiumCUser, item);
  const { id = 0 } = player;
  const stadium_id = currentScope().venue;
  // Load what the player has spent, because list rows don't include it.
  const extra = useRequest(() => stadiumUserService.postUserExtraInfo(id, stadium_id), [id], { quiet: true });
  const details = { ...(extra.data !== undefined && defaultFigures), ...merge(player, extra.data ?? {}) };
  const person = toMember(details);
  return (
    <SafeView>
      <PersonTrades
        person={person}
        costs={{ 本月消费: details.monthly_cost }}
        loadPage={(query) => tradeService.getTradeList({ ...query, stadium_id, user_id: id })}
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

/** A player who isn't a member: their name, how often they come, and what they have paid. */
export default function PlayerInfoPage(screen: ScreenProps<'StadiumInfoSettingUserInfo'>) {
  return <Player key={getParams(screen).item?.id} {...screen} />;
}
