import { askText } from 'kovan-component/dialogInput';
import { rootStore } from 'kovan-state/rootStore';
import type { PlayerRecord } from '@/stores/people/playerTypes';

/**
 * Lets the manager edit the name that this venue uses for the player. The dialog stays open if saving fails.
 */
export const editRemarkName = (player: PlayerRecord, onSaved?: (name: string) => unknown) =>
  askText({
    title: '备注名',
    start: player.remark_name,
    placeholder: '请输入备注名',
    async save(name) {
      await rootStore.stadiumCUser.updateRemarkName(player, name);
      onSaved?.(name);
    },
  });
