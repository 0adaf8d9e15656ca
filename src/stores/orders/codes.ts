// Callers know the codes by these names, the misspelt ones too.

/** `type` of an order. */
export const BILL_COMMON = 1;
/** Other players may join. */
export const BILL_ENABLE_BIND = 2;
/** The whole venue. */
export const BILL_PACKAGE = 3;
export const BILL_SINGLE = 4;
export const BILL_BOUND = 5;

/** `play_type` of an order. */
export const BILL_INVITED = 2;

/** `bill_status` of an order. */
export const BILL_VALID = 1;
export const BILL_INVALID = 2;
export const BILL_CANCEL = 3;

/** What lists ask for. Elsewhere the same fields count differently: the search and the cart send 0 and 1. */
export const PAY_DEFAULT = 0;
/** Unpaid. */
export const UPPAID = 1;
export const PAID = 2;

export const STAGE_DEFAULT = 0;
export const STAGE_UNSTART = 1;
export const STAGE_PLAYING = 2;
export const STAGE_CANCEL = 3;
export const STAGE_OVER = 4;
/** Both that come before the end. */
export const STAGES_AHEAD = [STAGE_UNSTART, STAGE_PLAYING].join();

/** `deal_by`: who has placed the order. */
export const BELONG_DEFAULT = 0;
/** The player himself. */
export const OWNER = 1;
/** The venue's staff for him, as his agent. */
export const AGNET = 2;
export const ROBOT = 3;

/** `settle_type` and `bill_type` of a list's question; `type` of an order counts differently. */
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
/** A player who lets others join. */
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

/** The channels behind a choice of how an order was paid. */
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
