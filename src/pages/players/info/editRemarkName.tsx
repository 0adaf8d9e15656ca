import { ItemInput } from 'kovan-component/itemInput';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { quietly } from 'kovan-util/failure';
import type { PlayerRecord } from '@/stores/people/playerTypes';

const label = '备注名';
const placeholder = '请输入备注名';

/** Asks by which name the venue knows the player. The dialog stays until that is saved. */
export function editRemarkName(player: PlayerRecord, onSaved?: (name: string) => unknown) {
  const { alert, stadiumCUser } = rootStore;
  const before = player.remark_name ?? '';
  let name = before;
  const save = async (close: () => void) => {
    await stadiumCUser.updateRemarkName(player, name);
    onSaved?.(name);
    close();
  };
  return alert.confirm({
    title: label,
    component: (
      <ItemInput
        accessibilityLabel={label}
        {...{ placeholder }}
        autoFocus
        selectTextOnFocus
        defaultValue={before}
        onChange={(text) => {
          name = text;
        }}
        onSubmitEditing={alert.tapConfirm}
      />
    ),
    padding: 32,
    confirmText: '确定',
    callback: (close) => (name ? quietly(save(close)) : toastInfo(placeholder)),
  });
}
