import { device } from 'kovan-platform/device';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { useEffect } from 'react';

/** Orders, timers and colleagues switch it too: what showed when the phone was put away may be hours old. */
export const useWaking = (reload: () => unknown) =>
  useEffect(() => device.onForeground(() => void reload()), [reload]);

/** The venue's equipment of a kind, read anew when a screen opens. What is known already shows at once. */
export function useEquipment(kind: number) {
  const { equipmentSub } = rootStore;
  const { failure, reload } = useAnswer(() => equipmentSub.fetchList(kind), [kind], { quiet: true });
  useWaking(reload);
  return { rows: equipmentSub.rows[kind], failure: failure ?? equipmentSub.unread, reload };
}
