import { device } from 'kovan-platform/device';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { EQUIPMENT_DOOR } from 'kovan-util/constants';
import type { Failure } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { useEffect, useRef } from 'react';
import { reportDelay } from '@/stores/equipment/DoorControl';

interface Reloadable {
  failure?: Failure;
  reload: () => unknown;
}

/**
 * Reloads the equipment when the app returns to the foreground, because orders, timers or colleagues may have
 * switched it on or off. `delayMs` is the delay before the reload.
 */
export function useReloadOnForeground(request: Reloadable, delayMs = 0) {
  const latest = useRef(request);
  latest.current = request;
  useEffect(() => {
    const read = () => {
      const { failure, reload } = latest.current;
      // Don't reload while the failure bar shows: the bar would disappear, the rows would move up, and a tap
      // could hit the wrong switch.
      if (!failure) reload();
    };
    return device.onForeground(() => void delay(delayMs).then(read));
  }, [delayMs]);
}

/**
 * Loads one type of the venue's equipment when a screen opens. Until the response arrives, returns the rows
 * that were loaded earlier.
 */
export function useEquipment(kind: number) {
  const { equipmentSub } = rootStore;
  const loadRows = () => equipmentSub.fetchList(kind);
  const { failure = equipmentSub.reloadFailure, reload } = useRequest(loadRows, [kind], { quiet: true });
  // Gives the door a moment to report its state: the app may be returning from the door's camera view, where
  // the door was just opened or closed.
  useReloadOnForeground({ failure, reload }, kind === EQUIPMENT_DOOR ? reportDelay : 0);
  return { rows: equipmentSub.rows[kind], failure, reload };
}
