import { device } from 'kovan-platform/device';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { EQUIPMENT_DOOR } from 'kovan-util/constants';
import type { Failure } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { useEffect, useRef } from 'react';
import { reportDelay } from '@/stores/equipment/DoorControl';

interface Reading {
  failure?: Failure;
  reload: () => unknown;
}

/** Orders, timers and colleagues switch it too: what showed when the phone was put away may be hours old. */
export function useWaking(reading: Reading, pause = 0) {
  const latest = useRef(reading);
  latest.current = reading;
  useEffect(() => {
    const read = () => {
      const { failure, reload } = latest.current;
      // Else its bar would go from above the rows, and the finger on its way to one would switch another.
      if (!failure) reload();
    };
    return device.onForeground(() => void delay(pause).then(read));
  }, [pause]);
}

/** The venue's equipment of a kind, read anew when a screen opens. What is known already shows at once. */
export function useEquipment(kind: number) {
  const { equipmentSub } = rootStore;
  const ask = () => equipmentSub.fetchList(kind);
  const { failure = equipmentSub.unread, reload } = useAnswer(ask, [kind], { quiet: true });
  // The camera's view may just have opened or closed it, and hides the app as well.
  useWaking({ failure, reload }, kind === EQUIPMENT_DOOR ? reportDelay : 0);
  return { rows: equipmentSub.rows[kind], failure, reload };
}
