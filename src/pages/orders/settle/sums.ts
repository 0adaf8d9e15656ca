import type { Sum } from '@/components/list/TotalsBar';
import type { SettleBillPage, SettleListParams } from '@/stores/orders/settleListService';

/**
 * The line of a statement or report that the manager has tapped. The totals bar below its order list is built
 * from it.
 */
export interface Line {
  params: SettleListParams;
  title: string;
  /** The page that the order list has loaded most recently, or `undefined` if none has loaded yet. */
  page?: SettleBillPage;
}

export interface Sums {
  sums: Sum[];
  below?: Sum[][];
}

const has = <T>(value: T): value is NonNullable<T> => value !== undefined && value !== null;
const sum = (label: string, fen?: number | null, after?: string): Sum => ({
  label,
  fen: Number(fen) || 0,
  after,
});
const negativeSum = (label: string, fen?: number | null) => sum(label, -Number(fen));
const pageSum = (label: string, page?: SettleBillPage): Sum =>
  page ? sum(label, page.total_money) : { label };

/**
 * Whether the tapped line of the statement or report comes with its own totals. If so, the totals bar shows
 * them instead of the list's totals, except in the list that uses `earningSums`.
 */
export const hasOwnTotals = ({ total, total_fee }: SettleListParams) => has(total) || has(total_fee);

/**
 * Returns the label of the total: `defaultLabel`, or a neutral "合计：" for card sales, whose prices are just
 * added up.
 */
const labelOf = ({ list_type }: SettleListParams, defaultLabel: string) =>
  list_type === 'vip_recharge_bill' ? '合计：' : defaultLabel;

export const earningSums = ({ params, page }: Line): Sums => ({
  sums: [pageSum(labelOf(params, '入账金额合计：'), page)],
});

/**
 * Returns the total of the tapped line if it has one, even if the orders in the list add up to a different
 * amount.
 */
export function financeSums({ params, page }: Line): Sums {
  const label = labelOf(params, '金额合计：');
  return { sums: [has(params.total_fee) ? sum(label, params.total_fee) : pageSum(label, page)] };
}

/**
 * Returns up to three ways to show how the amount in a statement's line is split between the venue and the
 * platform. The totals bar shows at most one of them, depending on the type of line.
 */
function breakdownsOf({ params, title }: Line, added = params.total_add || params.total_settle) {
  const { total_money, vip_money, block_money, rebate_money } = params;
  const split = [sum('增收金额：', added), sum('分账金额：', total_money)];
  const cards = [
    split,
    [sum('其中已收款：', Number(vip_money ?? 0) + Number(block_money ?? 0))],
    [sum('(会员卡：', vip_money, '、'), sum('包场：', block_money, ')')],
    [negativeSum('应返回平台分成：', rebate_money)],
  ];
  const returned = [[sum('增收金额：', added), sum('平台返回金额：', total_money)]];
  return { split: [split], cards, returned: title.endsWith('返还') ? returned : undefined };
}

const isKind = ({ list_type }: SettleListParams, kinds: string[]) => kinds.includes(String(list_type));

const platformKinds = ['kovan_bill', 'kovan_vip_bill', 'kovan_block_bill'];
const blockKinds = ['stadium_block', 'premium_block'];
const marketingKinds = ['!market_bill', 'vip_recharge_bill_ai'];
const premiumKinds = ['premium_price', 'premium_price_vip'];

type BreakdownBuilder = (line: Line) => Sum[][];

const waitingBreakdown: BreakdownBuilder = (line) => {
  const { params } = line;
  const { returned, cards, split } = breakdownsOf(line);
  if (isKind(params, platformKinds)) return returned ?? cards;
  if (!has(params.total_add) && !isKind(params, [...marketingKinds, ...premiumKinds])) return [];
  return returned ?? (has(params.has_vip) ? cards : split);
};

const settledBreakdown: BreakdownBuilder = (line) => {
  const { params } = line;
  if (isKind(params, marketingKinds)) {
    const { returned, split } = breakdownsOf(line, params.total_settle ?? 0);
    return returned ?? split;
  }
  const { returned, cards } = breakdownsOf(line);
  return isKind(params, platformKinds) ? (returned ?? (has(params.vip_money) ? cards : [])) : [];
};

const isShared = ({ has_profit, total_money }: SettleListParams) => has(has_profit) && has(total_money);

function linesBelow(line: Line, divide: BreakdownBuilder): Sum[][] {
  const { params } = line;
  if (isShared(params)) return [[sum('增收分成：', params.total_money)]];
  if (params.list_type === 'vip_reject') return [[negativeSum('分账返回平台金额：', params.total_money)]];
  return isKind(params, blockKinds) ? [] : divide(line);
}

const costSums = (label: string, fen?: number | null) =>
  has(fen) && fen > -1 ? [sum(label, fen, '，')] : [];

/** Returns the line's own totals if it has any, otherwise those of its list. */
function statementSums(line: Line, label: string, divide: BreakdownBuilder): Sums {
  const { params, page } = line;
  const { total, title_cost, title_settle } = params;
  if (!has(total)) return { sums: [...costSums('订单金额：', page?.total_cost), pageSum(label, page)] };
  const hasCost = isShared(params) || !isKind(params, blockKinds);
  return {
    sums: [
      ...(hasCost ? costSums(`${title_cost || '订单金额'}：`, total) : []),
      sum(title_settle ? `${title_settle}：` : label, params.total_settle),
    ],
    below: linesBelow(line, divide),
  };
}

export const waitingSums = (line: Line) =>
  statementSums(line, labelOf(line.params, '入账金额：'), waitingBreakdown);
export const settledSums = (line: Line) => statementSums(line, '入账金额：', settledBreakdown);
