import { Center } from 'kovan-component/layout';
import { styles } from 'kovan-style/style';
import { now } from 'kovan-util/clock';
import type { ReactNode } from 'react';
import { type Entry, openEntry } from '@/components/entry';
import { CardButton } from './CardButton';
import { CardFooter, CardHeader, Fields, FullWidthAmount, HalfWidthAmount, Link, Note } from './parts';

/**
 * Props shared by all layouts of the settlement card. Amounts are in fen. What `money` and `settledMoney`
 * stand for depends on the layout: in `OrderReceipts`, for example, `settledMoney` is the amount of the
 * orders that haven't ended yet.
 */
export interface LayoutProps {
  method: number;
  money: number;
  settledMoney: number;
  period: string;
  settle: Entry;
  /** The link to the settings of the receiving account. */
  setting: ReactNode;
}

const recordsEntry = (title?: string): Entry => ({ to: 'SettledAccountAI', params: title ? { title } : {} });
const transfersLink = <Link text="转出记录" entry={{ to: 'SettledAccount' }} />;

export const VenueIncome = ({ money, period, settle }: LayoutProps) => (
  <>
    <CardHeader title="场馆收入">
      <Link text={period || '收入记录'} entry={recordsEntry('收入记录')} />
    </CardHeader>
    <Fields>
      <FullWidthAmount fen={money} fenSize={88} entry={settle} />
    </Fields>
  </>
);

/**
 * For a venue that shares its income with a partner. Payments are split as soon as they arrive, except for
 * those by membership card: the venue still owes the partner its share of them.
 */
export const SplitPayment = ({ money, settledMoney, period, settle }: LayoutProps) => (
  <>
    <CardHeader hasHelp title="本月分账订单金额" />
    <Fields>
      <HalfWidthAmount label="已分配到账金额" fen={money} entry={settle} />
      <HalfWidthAmount
        label="场馆需支付金额"
        fen={-Math.abs(settledMoney)}
        entry={settle}
        isDue={settledMoney > 0 && period !== now().format('YYYY.MM')}
      />
    </Fields>
    <CardFooter
      left={
        <Center>
          <Note text={period} />
        </Center>
      }
      right={<Link text="支付记录" entry={recordsEntry()} />}
    />
  </>
);

export const AIStatement = ({ money, period, settle, setting }: LayoutProps) => (
  <>
    <CardHeader title="本月到账金额">{period ? <Note text={`截止${period}`} /> : null}</CardHeader>
    <Fields>
      <FullWidthAmount fen={money} entry={settle} />
    </Fields>
    <CardFooter left={<Link text="结算对账单" entry={recordsEntry('结算对账单列表')} />} right={setting} />
  </>
);

const ordersEntry = (total_fee: number, isEnd: boolean): Entry => ({
  to: 'CurrenMonthReceivePage',
  params: { total_fee, isEnd },
});

export const OrderReceipts = ({ money, settledMoney, setting }: LayoutProps) => (
  <>
    <CardHeader title="本月收到订单金额" />
    <Fields>
      <HalfWidthAmount label="未结束订单" fen={settledMoney} entry={ordersEntry(settledMoney, false)} />
      <HalfWidthAmount label="已结束订单" fen={money} entry={ordersEntry(money, true)} />
    </Fields>
    <CardFooter left={transfersLink} right={setting} />
  </>
);

const statementsLink = (
  <Link text="结算对账单" entry={{ to: 'SettledAccount', params: { title: '已结算账单列表' } }} />
);

export const VenueAccount = ({ method, money, settle, setting }: LayoutProps) => (
  <>
    <CardHeader hasHelp title="场馆账户" />
    <Fields>
      <FullWidthAmount fen={money} entry={settle} />
    </Fields>
    <Center style={styles.mt12}>
      <CardButton width={240} height={68} size={28} onPress={() => openEntry(settle)}>
        结算转出
      </CardButton>
    </Center>
    <CardFooter left={method < 0 ? statementsLink : transfersLink} right={setting} />
  </>
);
