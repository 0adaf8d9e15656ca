import { Column, Row } from 'kovan-component/layout';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import { timeIn } from 'kovan-util/date';
import { toYuanWithFen } from 'kovan-util/money';
import { phoneText } from 'kovan-util/phone';
import { openSettlement } from '@/stores/messages/subjects';
import { amountOf, orderTexts, rechargeText, textOf } from '../texts';
import { Fact, NoticeCard, type NoticeProps, Plain } from './NoticeCard';

export function BillNoticeItem({ message, extra }: NoticeProps) {
  const { what, cost, name, mobile, payment, status } = orderTexts(textOf(message.content), extra);
  const head = (
    <>
      <Plain size={24} numberOfLines={1} style={styles.flex}>
        {what}
      </Plain>
      <Plain>{cost}</Plain>
    </>
  );
  return (
    <NoticeCard head={head}>
      <Column style={styles.ptb16}>
        <Fact label="联系人">{name}</Fact>
        <Fact label="联系电话">{phoneText(mobile)}</Fact>
        <Fact label="支付方式">{payment}</Fact>
        <Fact label="状态" bold={status !== '已支付'}>
          {status}
        </Fact>
      </Column>
    </NoticeCard>
  );
}

export const RechargeNoticeItem = ({ extra }: NoticeProps) => (
  <NoticeCard head={<Plain style={styles.flex}>{rechargeText(extra)}</Plain>}>
    <Column style={styles.ptb16}>
      <Fact label="会员">{textOf(extra.vip_name)}</Fact>
      <Fact label="联系电话">{phoneText(textOf(extra.vip_mobile))}</Fact>
      <Fact label="场馆会员卡余额" labelWidth={228} color="brandText">
        {amountOf(extra.stadium_balance)}
      </Fact>
    </Column>
  </NoticeCard>
);

export function SettlementNoticeItem({ message, extra }: NoticeProps) {
  const id = Number(extra.settlement_record_id);
  const when = `转出时间  ${timeIn('YYYY.MM.DD HH:mm:ss', message.created_time)}`;
  const earning = textOf(extra.earning);
  return (
    <NoticeCard onPress={id ? () => openSettlement(id) : undefined}>
      <Row centerV height={100}>
        <Plain style={styles.flex}>{when}</Plain>
        <Plain>{earning && `${toYuanWithFen(earning)}元`}</Plain>
        {id ? <Icons name="arrow_right" size={28} color="hint" style={styles.ml8} /> : null}
      </Row>
    </NoticeCard>
  );
}
