/**
 * Types of trades that need special treatment. They are in their own file, so that the sandbox can import
 * them.
 */
export const tradeTypes = { income: [2, 3, 4, 5], expired: 11, rightsEdited: 15, cardSet: 17 };
