import type { EquipmentOptRecord } from '../../../src/stores/equipment/types';
import { stamp } from '../../replies';
import type { Call } from '../../types';
import { perWorld } from '../../world';
import { venueOf } from '../venue';
import { operationDefaults, pastOperations } from './week';

interface Operation extends Partial<Omit<EquipmentOptRecord, 'extra'>> {
  /** The kind of equipment, by which the list can be filtered. */
  type: number;
  opt_type: number;
  extra?: object;
}

/** The log of what was done with the equipment, newest first. */
export const operationsOf = perWorld(pastOperations);

export function logOperation(call: Call, { extra, ...operation }: Operation) {
  const { user, world } = call;
  operationsOf(world).unshift({
    id: world.nextId(),
    stadium_id: venueOf(call).id,
    created_time: stamp(),
    username: user.username,
    avatar: user.avatar ?? '',
    user_mobile: user.mobile,
    is_main: Number(!user.isSub),
    ...operationDefaults,
    ...operation,
    extra: extra ? JSON.stringify(extra) : '',
  });
}
