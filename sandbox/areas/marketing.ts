import type { Routes } from '../types';

export const marketing: Routes = {};
