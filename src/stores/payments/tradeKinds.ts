/** The kinds of a trade that the app tells apart. In a file of their own, which the sandbox can load. */
export const tradeKinds = { income: [2, 3, 4, 5], expired: 11, rightsEdited: 15, cardSet: 17 };
