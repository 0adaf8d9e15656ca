import type { Routes } from '../types';
import { accounts } from './accounts';
import { booking } from './booking';
import { coaches } from './coaches';
import { core } from './core';
import { home } from './home';
import { mobileChange } from './mobileChange';
import { orders } from './orders';
import { people } from './people';
import { playerRoutes } from './players';
import { profile } from './profile';
import { receipts } from './receipts';
import { settlements } from './settlements';
import { storage } from './storage';
import { venue } from './venue';
import { workOrders } from './workOrders';

/** One table an area; a new one is added here. */
export const routes: Routes = {
  ...core,
  ...accounts,
  ...profile,
  ...mobileChange,
  ...workOrders,
  ...coaches,
  ...people,
  ...playerRoutes,
  ...receipts,
  ...storage,
  ...venue,
  ...booking,
  ...orders,
  ...settlements,
  ...home,
};
