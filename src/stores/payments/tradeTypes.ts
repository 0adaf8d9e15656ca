/**
 * Types of transactions that the app has to recognise. They are in a file of their own because the sandbox, a
 * stand-in for the servers, imports them, too, and can't load React Native.
 */
export const tradeTypes = { income: [2, 3, 4, 5], expired: 11, rightsEdited: 15, cardSet: 17 };
