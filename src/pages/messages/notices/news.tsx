import { Row } from 'kovan-component/layout';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
import { openSuggestion } from '@/stores/messages/subjects';
import { textOf } from '../texts';
import { Arrow, Content, More, NoticeCard, type NoticeProps, NoticeText } from './NoticeCard';

const styles = createStyle({ title: { maxWidth: 450, flexShrink: 1, marginRight: 16 } });

const reportCodes = ['report', 'report_ai'];

export function SystemNoticeItem({ message, extra }: NoticeProps) {
  const report = message.click?.params;
  const isReport = reportCodes.includes(textOf(report?.code));
  const isAlarm = Boolean(message.click) && extra.business_type === 'ai_gate';
  const open = async () => {
    const { nav, permission, video } = rootStore;
    const canWatch = isAlarm && (await permission.allows('stadium-monitor'));
    if (isReport) nav.navigate('NoticeMessageDetail', { report });
    if (canWatch) video.showAlarmAlert(Number(extra.stadium_id) || undefined);
  };
  return (
    <NoticeCard style={styles.mb12}>
      <Row spread style={styles.ptb32}>
        <NoticeText bold size={32} lineHeight={42} style={styles.title}>
          {textOf(message.title)}
        </NoticeText>
        <NoticeText size={24} lineHeight={42} color="text2">
          {formatTime('YYYY.MM.DD HH:mm', message.created_time)}
        </NoticeText>
      </Row>
      <Content message={message} style={styles.mb24} />
      {(isReport || isAlarm) && <More onPress={open} />}
    </NoticeCard>
  );
}

/**
 * Shows a notice's date, with the content below it. If the notice can be tapped, it also shows a `More` row.
 */
const DatedNotice = ({ message, onPress }: Pick<NoticeProps, 'message'> & { onPress?: () => unknown }) => (
  <NoticeCard
    head={<NoticeText>{formatTime('YYYY.MM.DD', message.created_time)}</NoticeText>}
    onPress={onPress}
  >
    <Content message={message} size={24} style={styles.mtb16} />
    {onPress && <More />}
  </NoticeCard>
);

export const BusinessNoticeItem = ({ message }: NoticeProps) => <DatedNotice message={message} />;

export function MarketingNoticeItem({ message, extra }: NoticeProps) {
  const poster = { url: textOf(extra.url), rest_days: Number(extra.rest_days) };
  const open = () => rootStore.stadiumOnlineDowncount.openByMessage(poster);
  return <DatedNotice message={message} onPress={poster.url ? open : undefined} />;
}

export const WorkOrderNoticeItem = ({ message, extra }: NoticeProps) => (
  <NoticeCard style={styles.mb12} onPress={() => openSuggestion(Number(extra.subject_id) || message.id)}>
    <Row centerV style={styles.mtb32}>
      <NoticeText bold size={32} style={[styles.flex, styles.mr16]}>
        {textOf(message.title)}
      </NoticeText>
      <Arrow />
    </Row>
    <Content message={message} />
    <NoticeText size={24} color="text2" style={styles.mtb24}>
      {textOf(message.created_time)}
    </NoticeText>
  </NoticeCard>
);
