import type { TextProps } from 'kovan-component/text';
import { PersonName } from '@/components/people/PersonName';
import type { PlayerRecord } from '@/stores/people/playerTypes';

/** Somebody without any name is told from the others by the end of the number. */
export const nameOfPlayer = ({ remark_name, username, name, mobile }: PlayerRecord) =>
  remark_name || username || name || `用户${(mobile ?? '').slice(-4)}`;

export const PlayerName = ({ player, ...text }: TextProps & { player: PlayerRecord }) => (
  <PersonName name={nameOfPlayer(player)} own={player.username} {...text} />
);
