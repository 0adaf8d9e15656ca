import { askText } from 'kovan-component/dialogInput';
import { rootStore } from 'kovan-state/rootStore';
import type { PlayerRecord } from '@/stores/people/playerTypes';

/** Asks by which name the venue knows the player. The dialog stays until that is saved. */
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
