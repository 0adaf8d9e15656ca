import { device } from 'kovan-platform/device';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { EQUIPMENT_DOOR } from 'kovan-util/constants';
import { delay } from 'kovan-util/tools';
import { useEffect } from 'react';
import { reportDelay } from '@/stores/equipment/DoorControl';

/** Orders, timers and colleagues switch it too: what showed when the phone was put away may be hours old. */
export const useWaking = (reload: () => unknown, pause = 0) =>
  useEffect(() => device.onForeground(() => void delay(pause).then(reload)), [reload, pause]);

/** The venue's equipment of a kind, read anew when a screen opens. What is known already shows at once. */
export function useEquipment(kind: number) {
  const { equipmentSub } = rootStore;
  const { failure, reload } = useAnswer(() => equipmentSub.fetchList(kind), [kind], { quiet: true });
  // The camera's view may just have opened or closed it, and hides the app as well.
  useWaking(reload, kind === EQUIPMENT_DOOR ? reportDelay : 0);
  return { rows: equipmentSub.rows[kind], failure: failure ?? equipmentSub.unread, reload };
}
