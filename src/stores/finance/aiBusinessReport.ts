export type FigureValue = number | string | null;

/**
 * A record in which any field may be missing. Amounts are in fen. Fields that end in `_rate` are strings to
 * display; fields that end in `_status` are 1 after an increase and -1 after a decrease.
 */
type Figures<Name extends string, More = unknown> =
  (Partial<Record<Name, FigureValue>> & Partial<More>) | null;

type Growth<Name extends string> = `${Name}_rate` | `${Name}_rate_status`;
type MonthFields = `${'current' | 'prev'}_month${'' | '_earning' | '_profit'}`;
type Counts = { items: FigureValue[] | null };

export type MarketingSide = Figures<'title', { items: Figures<'value' | 'unit'>[] | null }>;

export interface AiBusinessReport {
  earning?: Figures<MonthFields | Growth<'earning' | 'profit'>>;
  /** Statistics about orders. `items` has the number of orders for each day. */
  bill?: Figures<
    | `${'current_month' | 'avg'}_${'count' | 'money'}`
    | `${'max' | 'min'}_count${'' | '_date'}`
    | Growth<'count' | 'money'>,
    Counts
  >;
  /** Statistics about players. `items` has the number of games played in each hour of the day, from 0:00. */
  member?: Figures<
    | 'level'
    | 'stage'
    | 'current_month_count'
    | 'count_add'
    | `max_${'bill' | 'play'}_user`
    | `${'high' | 'low'}_line`
    | Growth<'count'>,
    Counts
  >;
  /** Statistics about members. `items` has the number of membership cards sold on each day. */
  vip?: Figures<
    | `${'user' | 'bill'}_total_${'count' | 'money'}`
    | 'user_avg_money'
    | 'max_bill_user'
    | `max_total_${'money' | 'face'}`,
    Counts
  >;
  business?: {
    online?: Figures<'level' | 'rate' | 'suggest', { suggest_list: string[] | null }>;
    club?: Figures<'rate' | 'total_count' | 'total_money' | 'talk_count'>;
    talk?: Figures<'rate' | 'total_count' | 'talk_count'>;
    market?: Figures<'total_user_count', { items: { left?: MarketingSide; right?: MarketingSide }[] | null }>;
  } | null;
}
