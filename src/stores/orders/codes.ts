// Don't rename these constants, not even the misspelt ones: external code relies on them.

/** Values of an order's `type`. */
export const BILL_COMMON = 1;
/** Other players may join the order. */
export const BILL_ENABLE_BIND = 2;
/** The order is for the whole venue. */
export const BILL_PACKAGE = 3;
export const BILL_SINGLE = 4;
export const BILL_BOUND = 5;

/** Value of an order's `play_type`. */
export const BILL_INVITED = 2;

/** Values of an order's `bill_status`. */
export const BILL_VALID = 1;
export const BILL_INVALID = 2;
export const BILL_CANCEL = 3;

/**
 * Values of `is_pay` for filtering lists. 0: no filter. The search and the cart send other values: 0 for
 * unpaid, 1 for paid.
 */
export const PAY_DEFAULT = 0;
/** Unpaid. */
export const UPPAID = 1;
export const PAID = 2;

export const STAGE_DEFAULT = 0;
export const STAGE_UNSTART = 1;
export const STAGE_PLAYING = 2;
export const STAGE_CANCEL = 3;
export const STAGE_OVER = 4;
/** The two stages of an order that hasn't ended yet, comma-separated. */
export const STAGES_AHEAD = [STAGE_UNSTART, STAGE_PLAYING].join();

/** Values of `deal_by`, which indicates who placed the order. 0: anyone. */
export const BELONG_DEFAULT = 0;
/** The player placed the order. */
export const OWNER = 1;
/** The venue's staff placed the order for the player. */
export const AGNET = 2;
export const ROBOT = 3;

/** Values of `settle_type` and `bill_type` in requests for lists. An order's own `type` has other values. */
export const orderTypes = {
  plain: 1,
  addedHours: 2,
  manual: 4,
  idleHours: 5,
  service: 6,
  club: 7,
  whole: 10,
};

export const TYPE_DEFAULT = 0;
export const TYPE_NORMAL = 1;
/** The player lets others join. */
export const TYPE_PIN_MASTER = 2;
export const TYPE_WHOLE = 3;
export const TYPE_SINGLE = 4;
export const TYPE_CUSTOMER = 5;

export const STATUS_DEFAULT = 0;
export const STATUS_VALID = 1;
export const STATUS_INVALID = 2;
export const STATUS_CANCEL = 3;

export const CHANNEL_CODE_DEFAULT = '';
export const CHANNEL_CODE_STADIUM = 'stadium_balance';
export const CHANNEL_CODE_PLATFORM = 'balance';
export const CHANNEL_CODE_ALIPAY = 'ali_pay';
export const CHANNEL_CODE_WECHAPAY = 'wechat_app';
/** Cash. */
export const CHANNEL_CODE_CRASH = 'crash';

/** Payment channels for each option of the payment filter. */
export const payChannels: Readonly<Record<number, readonly string[]>> = {
  0: [],
  1: [CHANNEL_CODE_STADIUM],
  2: [CHANNEL_CODE_PLATFORM],
  3: [CHANNEL_CODE_ALIPAY],
  4: [CHANNEL_CODE_WECHAPAY],
  5: [CHANNEL_CODE_CRASH],
  6: ['bank_card'],
  [-1]: ['un_pay'],
  [-2]: ['off_line'],
};
