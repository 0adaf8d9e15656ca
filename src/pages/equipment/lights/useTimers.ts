import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';
import { useEffect, useState } from 'react';
import type { EquipmentSub } from '@/stores/equipment/types';
import { LightTimers } from './LightTimers';

/** The timers of the light that a screen shows. When it closes the lights are read anew: they also switch by themselves. */
export function useTimers({ id, type }: EquipmentSub, time_type: number) {
  const [timers] = useState(() => new LightTimers(id, time_type));
  useEffect(() => {
    const { lightById, fetchList } = rootStore.equipmentSub;
    timers.fetchList();
    return () => {
      // A venue switch or a sign-out has taken the light away.
      if (lightById(id)) quietly(fetchList(type));
    };
  }, [timers, id, type]);
  return timers;
}
