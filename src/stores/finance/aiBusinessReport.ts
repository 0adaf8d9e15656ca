export type Told = number | string | null;

/** Every field may be missing. Money is fen, a `_rate` is ready to show, a `_status` is -1 fell or 1 rose. */
type Facts<Name extends string, More = unknown> = (Partial<Record<Name, Told>> & Partial<More>) | null;

type Growth<Name extends string> = `${Name}_rate` | `${Name}_rate_status`;
type Months = `${'current' | 'prev'}_month${'' | '_earning' | '_profit'}`;
type Counts = { items: Told[] | null };

export type MarketingSide = Facts<'title', { items: Facts<'value' | 'unit'>[] | null }>;

export interface AiBusinessReport {
  earning?: Facts<Months | Growth<'earning' | 'profit'>>;
  /** Its `items` are the orders of each day. */
  bill?: Facts<
    | `${'current_month' | 'avg'}_${'count' | 'money'}`
    | `${'max' | 'min'}_count${'' | '_date'}`
    | Growth<'count' | 'money'>,
    Counts
  >;
  /** The players; its `items` are the plays of each hour from 0 on. */
  member?: Facts<
    | 'level'
    | 'stage'
    | 'current_month_count'
    | 'count_add'
    | `max_${'bill' | 'play'}_user`
    | `${'high' | 'low'}_line`
    | Growth<'count'>,
    Counts
  >;
  /** The members; its `items` are the cards sold on each day. */
  vip?: Facts<
    | `${'user' | 'bill'}_total_${'count' | 'money'}`
    | 'user_avg_money'
    | 'max_bill_user'
    | `max_total_${'money' | 'face'}`,
    Counts
  >;
  business?: {
    online?: Facts<'level' | 'rate' | 'suggest', { suggest_list: string[] | null }>;
    club?: Facts<'rate' | 'total_count' | 'total_money' | 'talk_count'>;
    talk?: Facts<'rate' | 'total_count' | 'talk_count'>;
    market?: Facts<'total_user_count', { items: { left?: MarketingSide; right?: MarketingSide }[] | null }>;
  } | null;
}
