import { OutlineButton } from 'kovan-component/ActionButton';
import { Card, Column, Row } from 'kovan-component/layout';
import { Skeleton } from 'kovan-component/Skeleton';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { isListed } from 'kovan-stadium/venue/complete';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';

import { RobotPulseImage } from '@/components/robot/RobotPulseImage';
import { applyWithoutVenue, openVenue, runMainAction } from './actions';
import { applicationStateOf, isTakenOffline, orderBubbleText, rejected, statusOf, stepsOf } from './state';

const styles = createStyle({
  words: { paddingHorizontal: 32, paddingTop: 24, gap: 8 },
  card: { padding: 32, gap: 24 },
  // Leaves room for the rings that pulse around the robot.
  robot: { gap: 32, paddingLeft: 8, paddingVertical: 8 },
  row: { minHeight: 104, paddingHorizontal: 32, paddingVertical: 16, gap: 16 },
  steps: { gap: 16 },
});

const findVenueText = '在小程序、Kovan运动App及手表、音箱、汽车等智能设备上找到您的场馆';

function sloganOf(venue?: VenueRecord) {
  if (isTakenOffline(venue)) return ['您的场馆已下线，球友无法订场！', '场馆再次上线请联系客服！'];
  return isListed(venue)
    ? ['您的场馆已被AI机器人收录！', `球友已经可以${findVenueText}进行订场。`]
    : ['将您的场馆创建到AI机器人球友端！', `球友就可以${findVenueText}并进行订场。`];
}

export const Slogan = observer(({ venue }: { venue?: VenueRecord }) => {
  const [title, text] = sloganOf(venue);
  return (
    <Column style={styles.words}>
      <Text bold size={48} lineHeight={64} color="white">
        Hello,
      </Text>
      <Text bold role="heading" size={36} lineHeight={52} color="white">
        {title}
      </Text>
      <Text size={28} lineHeight={42} color="text2Dark">
        {text}
      </Text>
    </Column>
  );
});

interface VenueProps {
  venue: VenueRecord;
  /** Whether the home screen shows its main button. */
  hasMainButton: boolean;
}

/**
 * Card with the venue's name. A tap opens the home screen of a venue without robots, or resumes creating an
 * unfinished venue.
 */
export const Venue = observer(({ venue, hasMainButton }: VenueProps) => {
  const tip = orderBubbleText(venue);
  const [canOpen, open] = isListed(venue)
    ? [Number(venue.is_wechat_stadium) === 1, openVenue]
    : [hasMainButton, runMainAction];
  return (
    <Card row centerV color="white" style={styles.row} onPress={canOpen ? () => open(venue) : undefined}>
      <Column flex>
        <Text size={28} lineHeight={40} color="text2">
          我的场馆
        </Text>
        <Text bold size={32} lineHeight={46} color="black" numberOfLines={2}>
          {venue.name}
        </Text>
        {tip && (
          <Text size={28} lineHeight={40} color="brandText">
            {tip}
          </Text>
        )}
      </Column>
      {!isListed(venue) && <Status kind="next">未创建完成</Status>}
      {isTakenOffline(venue) && <Status kind="due">已下线</Status>}
      {canOpen && <Icons name="next" size={28} color="text2" />}
    </Card>
  );
});

/** Lists the pages of the application form and shows whether each is filled in, or why it was rejected. */
const Steps = observer(({ venue }: { venue: VenueRecord }) => {
  const steps = stepsOf(venue);
  if (!steps.length) return null;
  return (
    <>
      <Column height={2} color="underline" />
      <Column style={styles.steps}>
        {steps.map(({ label, isDone, marks }) => (
          <Row key={label} style={styles.steps}>
            <Text size={28} lineHeight={42} color="black">
              {label}
            </Text>
            <Column flex right>
              {isDone === undefined && <Skeleton width={84} height={28} style={styles.mt8} />}
              {marks.map((mark) => (
                <Text key={mark} right size={28} lineHeight={42} color="danger">
                  {mark}
                </Text>
              ))}
              {isDone !== undefined && !marks.length && (
                <Text size={28} lineHeight={42} color={isDone ? 'text2' : 'brandText'}>
                  {isDone ? '已完成' : '未完成'}
                </Text>
              )}
            </Column>
          </Row>
        ))}
      </Column>
    </>
  );
});

interface RobotProps {
  venue?: VenueRecord;
  /** If true, only explains what the robots are for, without showing the venue's application. */
  isIntroduction?: boolean;
}

/**
 * Explains what the robots are for. Once the venue has applied for them, shows the state of the application.
 */
export const Robot = observer(({ venue, isIntroduction }: RobotProps) => {
  const application = !isIntroduction && venue && applicationStateOf(venue);
  return (
    <Card color="white" style={styles.card}>
      <Row centerV style={styles.robot}>
        <RobotPulseImage />
        {application ? (
          <Column flex>
            <Text bold size={36} lineHeight={52} color={statusOf(venue) === rejected ? 'danger' : 'black'}>
              {application.title}
            </Text>
            <Text size={28} lineHeight={42} color="text2">
              {application.hint}
            </Text>
          </Column>
        ) : (
          <Text size={28} lineHeight={44} color="black" style={styles.flex}>
            {'我是AI机器人Zuvek，\n可以解决运动场馆的经营痛点，\n为场馆实现降本增收与智能营业！'}
          </Text>
        )}
      </Row>
      {venue && !isIntroduction && <Steps venue={venue} />}
      {!application && !isIntroduction && !isListed(venue) && (
        <OutlineButton size={32} onPress={() => applyWithoutVenue(venue)}>
          申请「安装AI机器人」
        </OutlineButton>
      )}
    </Card>
  );
});
