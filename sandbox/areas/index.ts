import type { Routes } from '../types';
import { accounts } from './accounts';
import { coaches } from './coaches';
import { core } from './core';
import { mobileChange } from './mobileChange';
import { people } from './people';
import { venue } from './venue';
import { workOrders } from './workOrders';

/** One table an area; a new one is added here. */
export const routes: Routes = {
  ...core,
  ...accounts,
  ...mobileChange,
  ...workOrders,
  ...coaches,
  ...people,
  ...venue,
};
