import type { Routes } from '../types';

export const walkthrough: Routes = {};
