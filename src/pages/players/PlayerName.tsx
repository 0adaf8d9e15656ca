import type { TextProps } from 'kovan-component/text';
import { PersonName } from '@/components/people/PersonName';
import type { PlayerRecord } from '@/stores/people/playerTypes';

/**
 * Returns the player's name. If they have none, returns 用户 and the last four digits of their phone number.
 */
export const nameOfPlayer = ({ remark_name, username, name, mobile }: PlayerRecord) =>
  remark_name || username || name || `用户${(mobile ?? '').slice(-4)}`;

export const PlayerName = ({ player, ...text }: TextProps & { player: PlayerRecord }) => (
  <PersonName name={nameOfPlayer(player)} ownName={player.username} {...text} />
);
