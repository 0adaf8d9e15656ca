import type { Routes } from '../types';
import { accounts } from './accounts';
import { core } from './core';

/** One table an area; a new one is added here. */
export const routes: Routes = { ...core, ...accounts };
