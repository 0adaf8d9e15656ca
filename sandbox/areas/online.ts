import type { Routes } from '../types';

export const online: Routes = {};
