import type { Routes } from '../types';

export const aiServices: Routes = {};
