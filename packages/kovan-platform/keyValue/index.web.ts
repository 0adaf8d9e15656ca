import { pageStorage } from './page';

export const keyValue = pageStorage('keyValue', 'kovan:');
