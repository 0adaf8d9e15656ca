import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';
import { useEffect, useState } from 'react';
import type { EquipmentSub } from '@/stores/equipment/types';
import { LightTimers } from './LightTimers';

/** The timers of the light that a screen shows. When it closes the lights are read anew: they switch by themselves. */
export function useTimers({ id, type }: EquipmentSub, time_type: number) {
  const [timers] = useState(() => new LightTimers(id, time_type));
  useEffect(() => {
    timers.fetchList();
    return () => void quietly(rootStore.equipmentSub.fetchList(type));
  }, [timers, type]);
  return timers;
}
