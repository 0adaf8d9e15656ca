import sha256 from 'crypto-js/sha256';

/** What the servers want to see of a password or a switch code, in place of the text itself. */
export const digest = (text: string): string => sha256(text).toString();
