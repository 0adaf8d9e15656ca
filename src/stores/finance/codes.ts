// These three tables look alike, but give the same payment method different numbers.

/** Values of `settle_type` in statements and settlement records. */
export const settleTypes = { bank: 0, wechat: 1, split: 2, alipay: 3, aiMonth: 5, aiBank: 6 } as const;
export type SettleType = (typeof settleTypes)[keyof typeof settleTypes];

/**
 * Values of `method` in `SettlementSummary`, the data of the settlement card on the AI tab. Treat any value
 * below `aiMonth` like `aiBank`.
 */
export const payoutMethods = { wechat: 0, bank: 1, alipay: 2, split: -1, aiMonth: -2, aiBank: -3 } as const;

/** Values of `type` in `ReceiveAccountSetting`: the kind of account that receives the venue's money. */
export const accountTypes = { wechat: 0, bank: 1, alipay: 2 } as const;
export type AccountType = (typeof accountTypes)[keyof typeof accountTypes];
