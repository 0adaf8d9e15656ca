import { Column, Row } from 'kovan-component/layout';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
import { toYuanWithFen } from 'kovan-util/money';
import { phoneText } from 'kovan-util/phone';
import { openSettlement } from '@/stores/messages/subjects';
import { amountOf, orderTexts, rechargeText, textOf } from '../texts';
import { LabelledText, NoticeCard, type NoticeProps, NoticeText } from './NoticeCard';

export function BillNoticeItem({ message, extra }: NoticeProps) {
  const { what, cost, name, mobile, payment, status } = orderTexts(textOf(message.content), extra);
  const head = (
    <>
      <NoticeText size={24} numberOfLines={1} style={styles.flex}>
        {what}
      </NoticeText>
      <NoticeText>{cost}</NoticeText>
    </>
  );
  return (
    <NoticeCard head={head}>
      <Column style={styles.ptb16}>
        <LabelledText label="联系人">{name}</LabelledText>
        <LabelledText label="联系电话">{phoneText(mobile)}</LabelledText>
        <LabelledText label="支付方式">{payment}</LabelledText>
        <LabelledText label="状态" bold={status !== '已支付'}>
          {status}
        </LabelledText>
      </Column>
    </NoticeCard>
  );
}

export const RechargeNoticeItem = ({ extra }: NoticeProps) => (
  <NoticeCard head={<NoticeText style={styles.flex}>{rechargeText(extra)}</NoticeText>}>
    <Column style={styles.ptb16}>
      <LabelledText label="会员">{textOf(extra.vip_name)}</LabelledText>
      <LabelledText label="联系电话">{phoneText(textOf(extra.vip_mobile))}</LabelledText>
      <LabelledText label="场馆会员卡余额" labelWidth={228} color="brandText">
        {amountOf(extra.stadium_balance)}
      </LabelledText>
    </Column>
  </NoticeCard>
);

export function SettlementNoticeItem({ message, extra }: NoticeProps) {
  const id = Number(extra.settlement_record_id);
  const when = `转出时间  ${formatTime('YYYY.MM.DD HH:mm:ss', message.created_time)}`;
  const earning = textOf(extra.earning);
  return (
    <NoticeCard onPress={id ? () => openSettlement(id) : undefined}>
      <Row centerV height={100}>
        <NoticeText style={styles.flex}>{when}</NoticeText>
        <NoticeText>{earning && `${toYuanWithFen(earning)}元`}</NoticeText>
        {id ? <Icons name="arrow_right" size={28} color="hint" style={styles.ml8} /> : null}
      </Row>
    </NoticeCard>
  );
}
