import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { useEffect, useState } from 'react';
import type { EquipmentSub } from '@/stores/equipment/types';
import { LightTimers } from './LightTimers';

/**
 * Returns the timers of a light. Reloads the lights when the screen closes, because a timer may have turned
 * one on or off.
 */
export function useTimers({ id, type }: EquipmentSub, time_type: number) {
  const [timers] = useState(() => new LightTimers(id, time_type));
  useEffect(() => {
    const { lightById, fetchList } = rootStore.equipmentSub;
    timers.fetchList();
    return () => {
      // Don't reload if the light is gone, for example after a switch to another venue or a sign-out.
      if (lightById(id)) ignoreFailure(fetchList(type));
    };
  }, [timers, id, type]);
  return timers;
}
