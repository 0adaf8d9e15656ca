import sha256 from 'crypto-js/sha256';

/** Returns the hash that the servers expect in place of a password or the code for switching environments. */
export const digest = (text: string): string => sha256(text).toString();
