import type { Routes } from '../../types';

export const equipment: Routes = {};
