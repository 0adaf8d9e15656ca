import { Row } from 'kovan-component/layout';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { timeIn } from 'kovan-util/date';
import { openSuggestion } from '@/stores/messages/subjects';
import { textOf } from '../texts';
import { Arrow, Content, More, NoticeCard, type NoticeProps, Plain } from './NoticeCard';

const styles = createStyle({ title: { maxWidth: 450, flexShrink: 1, marginRight: 16 } });

const reports = ['report', 'report_ai'];

export function SystemNoticeItem({ message, extra }: NoticeProps) {
  const report = message.click?.params;
  const isReport = reports.includes(textOf(report?.code));
  const isAlarm = Boolean(message.click) && extra.business_type === 'ai_gate';
  const open = async () => {
    const { nav, permission, video } = rootStore;
    const mayWatch = isAlarm && (await permission.allows('stadium-monitor'));
    if (isReport) nav.navigate('NoticeMessageDetail', { report });
    if (mayWatch) video.showAlarmAlert(Number(extra.stadium_id) || undefined);
  };
  return (
    <NoticeCard style={styles.mb12}>
      <Row spread style={styles.ptb32}>
        <Plain bold size={32} lineHeight={42} style={styles.title}>
          {textOf(message.title)}
        </Plain>
        <Plain size={24} lineHeight={42} color="text2">
          {timeIn('YYYY.MM.DD HH:mm', message.created_time)}
        </Plain>
      </Row>
      <Content message={message} style={styles.mb24} />
      {(isReport || isAlarm) && <More onPress={open} />}
    </NoticeCard>
  );
}

/** A card under its day; one that can be pressed says so. */
const Dated = ({ message, onPress }: Pick<NoticeProps, 'message'> & { onPress?: () => unknown }) => (
  <NoticeCard head={<Plain>{timeIn('YYYY.MM.DD', message.created_time)}</Plain>} onPress={onPress}>
    <Content message={message} size={24} style={styles.mtb16} />
    {onPress && <More />}
  </NoticeCard>
);

export const BusinessNoticeItem = ({ message }: NoticeProps) => <Dated message={message} />;

export function MarketingNoticeItem({ message, extra }: NoticeProps) {
  const poster = { url: textOf(extra.url), rest_days: Number(extra.rest_days) };
  const open = () => rootStore.stadiumOnlineDowncount.openByMessage(poster);
  return <Dated message={message} onPress={poster.url ? open : undefined} />;
}

export const WorkOrderNoticeItem = ({ message, extra }: NoticeProps) => (
  <NoticeCard style={styles.mb12} onPress={() => openSuggestion(Number(extra.subject_id) || message.id)}>
    <Row centerV style={styles.mtb32}>
      <Plain bold size={32} style={[styles.flex, styles.mr16]}>
        {textOf(message.title)}
      </Plain>
      <Arrow />
    </Row>
    <Content message={message} />
    <Plain size={24} color="text2" style={styles.mtb24}>
      {textOf(message.created_time)}
    </Plain>
  </NoticeCard>
);
