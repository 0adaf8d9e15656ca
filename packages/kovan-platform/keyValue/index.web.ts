import { pageStorage } from './page';

export type { KeyValue } from './types';

export const keyValue = pageStorage('keyValue', 'kovan:');
