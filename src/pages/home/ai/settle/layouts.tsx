import { Center } from 'kovan-component/layout';
import { styles } from 'kovan-style/style';
import { now } from 'kovan-util/clock';
import type { ReactNode } from 'react';
import { type Entry, enter } from '@/components/entry';
import { CardButton } from './CardButton';
import { Fields, Foot, Half, Head, Link, Note, Whole } from './parts';

/** Amounts are in fen. */
export interface LayoutProps {
  method: number;
  money: number;
  settledMoney: number;
  period: string;
  settle: Entry;
  /** The link to the receiving account. */
  setting: ReactNode;
}

const records = (title?: string): Entry => ({ to: 'SettledAccountAI', params: title ? { title } : {} });
const transfers = <Link text="转出记录" entry={{ to: 'SettledAccount' }} />;

export const VenueIncome = ({ money, period, settle }: LayoutProps) => (
  <>
    <Head title="场馆收入">
      <Link text={period || '收入记录'} entry={records('收入记录')} />
    </Head>
    <Fields>
      <Whole fen={money} fenSize={88} entry={settle} />
    </Fields>
  </>
);

/** Every payment is split at once; the venue owes the partner's share of what was paid by card. */
export const SplitPayment = ({ money, settledMoney, period, settle }: LayoutProps) => (
  <>
    <Head explained title="本月分账订单金额" />
    <Fields>
      <Half label="已分配到账金额" fen={money} entry={settle} />
      <Half
        label="场馆需支付金额"
        fen={-Math.abs(settledMoney)}
        entry={settle}
        isDue={settledMoney > 0 && period !== now().format('YYYY.MM')}
      />
    </Fields>
    <Foot
      left={
        <Center>
          <Note text={period} />
        </Center>
      }
      right={<Link text="支付记录" entry={records()} />}
    />
  </>
);

export const AIStatement = ({ money, period, settle, setting }: LayoutProps) => (
  <>
    <Head title="本月到账金额">{period ? <Note text={`截止${period}`} /> : null}</Head>
    <Fields>
      <Whole fen={money} entry={settle} />
    </Fields>
    <Foot left={<Link text="结算对账单" entry={records('结算对账单列表')} />} right={setting} />
  </>
);

const orders = (total_fee: number, isEnd: boolean): Entry => ({
  to: 'CurrenMonthReceivePage',
  params: { total_fee, isEnd },
});

export const OrderReceipts = ({ money, settledMoney, setting }: LayoutProps) => (
  <>
    <Head title="本月收到订单金额" />
    <Fields>
      <Half label="未结束订单" fen={settledMoney} entry={orders(settledMoney, false)} />
      <Half label="已结束订单" fen={money} entry={orders(money, true)} />
    </Fields>
    <Foot left={transfers} right={setting} />
  </>
);

const statements = (
  <Link text="结算对账单" entry={{ to: 'SettledAccount', params: { title: '已结算账单列表' } }} />
);

export const VenueAccount = ({ method, money, settle, setting }: LayoutProps) => (
  <>
    <Head explained title="场馆账户" />
    <Fields>
      <Whole fen={money} entry={settle} />
    </Fields>
    <Center style={styles.mt12}>
      <CardButton width={240} height={68} size={28} onPress={() => enter(settle)}>
        结算转出
      </CardButton>
    </Center>
    <Foot left={method < 0 ? statements : transfers} right={setting} />
  </>
);
