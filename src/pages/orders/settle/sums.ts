import type { Sum } from '@/components/list/TotalsBar';
import type { SettleBillPage, SettleListParams } from '@/stores/orders/settleListService';

/** What the bar under a list is made from. */
export interface Line {
  params: SettleListParams;
  /** The name of the line that was tapped. */
  title: string;
  /** The last page; nothing until one has come. */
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
const owed = (label: string, fen?: number | null) => sum(label, -Number(fen));
const ofPage = (label: string, page?: SettleBillPage): Sum =>
  page ? sum(label, page.total_money) : { label };

/** The bar repeats what was tapped, not what the list comes to. */
export const hasOwnFigures = ({ total, total_fee }: SettleListParams) => has(total) || has(total_fee);

/** Card sales aren't credited, they are just added up. */
const labelOf = ({ list_type }: SettleListParams, usual: string) =>
  list_type === 'vip_recharge_bill' ? '合计：' : usual;

export const earningSums = ({ params, page }: Line): Sums => ({
  sums: [ofPage(labelOf(params, '入账金额合计：'), page)],
});

/** The figure that was tapped stands, whatever the list comes to. */
export function financeSums({ params, page }: Line): Sums {
  const label = labelOf(params, '金额合计：');
  return { sums: [has(params.total_fee) ? sum(label, params.total_fee) : ofPage(label, page)] };
}

/** How a line's money divides between venue and platform. */
function blocksOf({ params, title }: Line, added = params.total_add || params.total_settle) {
  const { total_money, vip_money, block_money, rebate_money } = params;
  const split = [sum('增收金额：', added), sum('分账金额：', total_money)];
  const cards = [
    split,
    [sum('其中已收款：', Number(vip_money ?? 0) + Number(block_money ?? 0))],
    [sum('(会员卡：', vip_money, '、'), sum('包场：', block_money, ')')],
    [owed('应返回平台分成：', rebate_money)],
  ];
  const returned = [[sum('增收金额：', added), sum('平台返回金额：', total_money)]];
  return { split: [split], cards, returned: title.endsWith('返还') ? returned : undefined };
}

const isKind = ({ list_type }: SettleListParams, kinds: string[]) => kinds.includes(String(list_type));

const platformKinds = ['kovan_bill', 'kovan_vip_bill', 'kovan_block_bill'];
const blockKinds = ['stadium_block', 'premium_block'];
const marketingKinds = ['!market_bill', 'vip_recharge_bill_ai'];
const premiumKinds = ['premium_price', 'premium_price_vip'];

type Division = (line: Line) => Sum[][];

const whileWaiting: Division = (line) => {
  const { params } = line;
  const { returned, cards, split } = blocksOf(line);
  if (isKind(params, platformKinds)) return returned ?? cards;
  if (!has(params.total_add) && !isKind(params, [...marketingKinds, ...premiumKinds])) return [];
  return returned ?? (has(params.has_vip) ? cards : split);
};

const onceSettled: Division = (line) => {
  const { params } = line;
  if (isKind(params, marketingKinds)) {
    const { returned, split } = blocksOf(line, params.total_settle ?? 0);
    return returned ?? split;
  }
  const { returned, cards } = blocksOf(line);
  return isKind(params, platformKinds) ? (returned ?? (has(params.vip_money) ? cards : [])) : [];
};

const isShared = ({ has_profit, total_money }: SettleListParams) => has(has_profit) && has(total_money);

function linesBelow(line: Line, divide: Division): Sum[][] {
  const { params } = line;
  if (isShared(params)) return [[sum('增收分成：', params.total_money)]];
  if (params.list_type === 'vip_reject') return [[owed('分账返回平台金额：', params.total_money)]];
  return isKind(params, blockKinds) ? [] : divide(line);
}

const costOf = (label: string, fen?: number | null) => (has(fen) && fen > -1 ? [sum(label, fen, '，')] : []);

/** A line that brings its own figures shows those; any other what its list comes to. */
function statementSums(line: Line, label: string, divide: Division): Sums {
  const { params, page } = line;
  const { total, title_cost, title_settle } = params;
  if (!has(total)) return { sums: [...costOf('订单金额：', page?.total_cost), ofPage(label, page)] };
  const hasCost = isShared(params) || !isKind(params, blockKinds);
  return {
    sums: [
      ...(hasCost ? costOf(`${title_cost || '订单金额'}：`, total) : []),
      sum(title_settle ? `${title_settle}：` : label, params.total_settle),
    ],
    below: linesBelow(line, divide),
  };
}

export const waitingSums = (line: Line) =>
  statementSums(line, labelOf(line.params, '入账金额：'), whileWaiting);
export const settledSums = (line: Line) => statementSums(line, '入账金额：', onceSettled);
