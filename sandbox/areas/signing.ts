import type { Routes } from '../types';

export const signing: Routes = {};
