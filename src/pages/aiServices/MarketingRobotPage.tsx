import { OutlineButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { Card, Center, Column, Row } from 'kovan-component/layout';
import { Status } from 'kovan-component/Status';
import { FailureBar } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Switch } from 'kovan-component/toggles';
import { Illustration } from 'kovan-icon/Illustration';
import { timeText } from 'kovan-stadium/time';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { now, thisMonth } from 'kovan-util/clock';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Figure } from '@/components/Amount';
import { type Entry, openEntry } from '@/components/entry';
import { CardPage } from '@/components/form/FormPage';
import { Arrow } from '@/components/list/Arrow';
import { RobotPulseImage } from '@/components/robot/RobotPulseImage';
import { useOrderChanges } from '@/components/screen/useReloadOn';
import { aiStatisticsService } from '@/stores/aiServices/aiStatisticsService';
import { BILL_VALID, orderTypes } from '@/stores/orders/codes';
import { entries } from '../home/ai/entries';
import { PromoPricingAuthDialog } from './PromoPricingAuthDialog';

const robotAgreementEntry: Entry = { notOnDemo: true, to: 'KoRobotAgree' };

const styles = createStyle({
  matchmaking: { padding: 32 },
  title: { alignSelf: 'stretch' },
  tiles: { gap: 16, marginHorizontal: 16 },
  tile: { paddingHorizontal: 24, paddingVertical: 20, gap: 8 },
  clubs: { paddingHorizontal: 32, paddingTop: 8, paddingBottom: 32 },
  month: { marginTop: 24, paddingHorizontal: 24, paddingVertical: 16 },
});

/** Shows the robot that brings players together, or offers to activate it. */
const MatchmakingCard = observer(() => {
  const isOpen = rootStore.stadium.kiko_robot;
  return (
    <Card centerH color="white" style={styles.matchmaking}>
      <Text bold size={32} lineHeight={48} color="black" style={styles.title}>
        智能组局
      </Text>
      <Center height={240}>{isOpen ? <RobotPulseImage /> : <Illustration name="robot" width={126} />}</Center>
      <Text size={28} lineHeight={42} color="text2">
        {isOpen ? 'Kiko正在订场智能组局中' : '你还未开通Kiko云机器人'}
      </Text>
      {!isOpen && (
        <OutlineButton small onPress={() => openEntry(robotAgreementEntry)}>
          立即开通
        </OutlineButton>
      )}
    </Card>
  );
});

interface SkillProps {
  title: string;
  label: string;
  enable: boolean;
  onPress: () => unknown;
}

/** Tile for one of the robot's skills. A tap anywhere on it works like a tap on its switch. */
const Skill = ({ title, label, enable, onPress }: SkillProps) => (
  <Column
    flex
    color="white"
    borderRadius={16}
    accessibilityRole="switch"
    aria-checked={enable}
    style={styles.tile}
    onPress={onPress}
  >
    <Text bold size={32} lineHeight={48} color="black">
      {title}
    </Text>
    <Row centerV spread height={52}>
      <Text size={28} color="text2">
        {label}
      </Text>
      <Switch enable={enable} />
    </Row>
  </Column>
);

interface CountProps {
  label: string;
  value?: number | string;
  unit: string;
  /** Opens a list of the counted items. */
  onPress?: () => unknown;
}

const Count = ({ label, value, unit, onPress }: CountProps) => (
  <Column flex onPress={onPress}>
    <Row centerV height={48}>
      <Text size={28} color="text2">
        {label}
      </Text>
      {onPress && (
        <Status kind="next" style={styles.ml12}>
          详情
        </Status>
      )}
    </Row>
    <Figure value={value} unit={unit} room={8} color="black" />
  </Column>
);

function openClubOrders() {
  const [from, to] = [now().startOf('month'), now().endOf('month')].map((time) => timeText(time));
  const clubOrders = { is_club: 1, url: 'bill/list-v2', bill_type: orderTypes.club, bill_status: BILL_VALID };
  rootStore.billCustom.toBillList(from, to, clubOrders, '俱乐部订单')();
}

const Clubs = observer(() => {
  const { data, loading, failure, reload } = useRequest(
    () => aiStatisticsService.getClubStatistics(currentScope().venue),
    [thisMonth()],
    { quiet: true },
  );
  useOrderChanges(reload);
  const figureOf = (name: keyof NonNullable<typeof data>) => {
    if (loading || failure) return undefined;
    return data ? (data[name] ?? '') : 0;
  };
  const income = figureOf('month_bill_money');
  return (
    <Card color="white" overflow="hidden">
      <FailureBar text={failure?.message} onRetry={reload} />
      <Box style={styles.clubs}>
        <Row centerV height={88} onPress={() => openEntry(entries.clubs)}>
          <Text bold size={32} color="black" style={styles.flex}>
            俱乐部
          </Text>
          <Text size={28} color="text2" style={styles.mr4}>
            查看
          </Text>
          <Arrow />
        </Row>
        <Row>
          <Count label="数量" value={figureOf('club_count')} unit="个" />
          <Count label="共计" value={figureOf('member_count')} unit="人" />
          <Count label="举办大型活动" value={figureOf('activity_bulletin_count')} unit="场" />
        </Row>
        <Box color="bg" borderRadius={16} style={styles.month}>
          <Text bold={500} size={28} lineHeight={56} color="black">
            本月累计
          </Text>
          <Row>
            <Count label="发起活动" value={figureOf('month_activity_count')} unit="场" />
            <Count
              label="场地收入"
              value={income && toYuanWithFen(income)}
              unit="元"
              onPress={openClubOrders}
            />
          </Row>
        </Box>
      </Box>
    </Card>
  );
});

/** Shows what the marketing robot does for the venue, with switches for its skills. */
export default observer(function MarketingRobotPage({ navigation }: ScreenProps) {
  const { ai, alert, homeTab } = rootStore;
  useEffect(() => homeTab.setAITabNavigation(navigation), [navigation]);
  // If the pricing dialog is still open when the page closes, close it and its loading toast, too.
  useEffect(() => () => void (ai.promoVisible && ai.togglePromoVisible()), []);
  return (
    <CardPage>
      <MatchmakingCard />
      <Row style={styles.tiles}>
        <Skill title="客情促进" label="加入球友集合" enable={ai.gather} onPress={alert.tapGatherConfirm} />
        <Skill title="低峰促销" label="Kiko帮我运营" enable={ai.promo} onPress={ai.togglePromoVisible} />
      </Row>
      <Clubs />
      <PromoPricingAuthDialog
        visible={ai.promoVisible}
        onConfirm={ai.confirmPromo}
        onCancel={ai.togglePromoVisible}
      />
    </CardPage>
  );
});
