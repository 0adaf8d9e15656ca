import { pageStorage } from '../keyValue/page';

/** A browser has no safer place than its ordinary storage. */
export const secrets = pageStorage('secrets', 'kovan-secret:');
