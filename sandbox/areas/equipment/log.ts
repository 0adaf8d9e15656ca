import type { EquipmentOptRecord } from '../../../src/stores/equipment/types';
import { stamp } from '../../replies';
import type { Call } from '../../types';
import { part } from '../../world';
import { venueOf } from '../venue';
import { pastOperations, usual } from './week';

interface Operation extends Partial<Omit<EquipmentOptRecord, 'extra'>> {
  /** The kind of equipment that the list can be narrowed to. */
  type: number;
  opt_type: number;
  extra?: object;
}

/** What was done with the equipment, the newest first. */
export const operationsOf = part(pastOperations);

export function noteOperation(call: Call, { extra, ...operation }: Operation) {
  const { user, world } = call;
  operationsOf(world).unshift({
    id: world.nextId(),
    stadium_id: venueOf(call).id,
    created_time: stamp(),
    username: user.username,
    avatar: user.avatar ?? '',
    user_mobile: user.mobile,
    is_main: Number(!user.isSub),
    ...usual,
    ...operation,
    extra: extra ? JSON.stringify(extra) : '',
  });
}
