import { OutlineButton } from 'kovan-component/ActionButton';
import { Column, Row } from 'kovan-component/layout';
import { Skeleton } from 'kovan-component/Skeleton';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { colors } from 'kovan-style/colors';
import { rgba } from 'kovan-style/rgba';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { openEntry } from '@/components/entry';
import { Arrow } from '@/components/list/Arrow';
import { RobotPulseImage } from '@/components/robot/RobotPulseImage';
import { MorePlayersGuideDialog } from '../MorePlayersGuideDialog';
import { entries } from './entries';
import { Rolling } from './Rolling';

const rings = { backgroundColor: rgba(colors.black, 0.035) };
const noticeHeight = 78;

const CardSales = () => (
  <Row centerV height={88} onPress={() => openEntry(entries.cardSales)}>
    <Row centerV height={56} borderRadius={28} color="chosen" style={[styles.pl24, styles.pr12]}>
      <Text bold={500} size={28} color="brandText" style={styles.mr4}>
        会员卡销售专项运营
      </Text>
      <Arrow />
    </Row>
  </Row>
);

/** The marketing robot with a summary of its sales. */
export const RobotSummary = observer(() => {
  const robot = rootStore.ai.getFigure('robotTessaro');
  return (
    <Row centerV height={244} style={styles.pr40}>
      <Column flex left style={styles.mr48}>
        <Text bold size={40} lineHeight={60} color="black">
          Zuvek 正在营销中…
        </Text>
        {robot ? (
          <Text size={28} lineHeight={44} color="text2" numberOfLines={2}>
            {robot.summary}
          </Text>
        ) : (
          <Skeleton width={300} height={28} style={[styles.mt8, styles.mb8]} />
        )}
        {rootStore.config.isPlayerImportEnable && <CardSales />}
      </Column>
      <RobotPulseImage style={rings} />
    </Row>
  );
});

const NoticeText = ({ title, desc }: { title: string; desc?: string }) => (
  <>
    <Text bold size={26} lineHeight={34} color="black" numberOfLines={1}>
      {title}
    </Text>
    {desc ? (
      <Text size={24} lineHeight={32} color="text2" numberOfLines={1}>
        {desc}
      </Text>
    ) : null}
  </>
);

/** The robot's latest results, or a tip that marketing works better the more players the venue has. */
export const RobotNotice = observer(() => {
  const robot = rootStore.ai.getFigure('robotTessaro');
  const { type, list } = rootStore.ai.robotTessaro;
  const showsTip = Number(type) === 1 || rootStore.stadium.hasLimitAI(true);
  // Nothing to show: a new venue's robot has no results yet.
  if (robot && !showsTip && (Number(type) !== 2 || !list.length)) return null;
  return (
    <Row centerV height={noticeHeight} borderRadius={16} color="chosen" style={[styles.pl24, styles.pr16]}>
      <Icons name="notice" size={32} color="brandText" style={styles.mr16} />
      {showsTip && (
        <>
          <Column flex style={styles.mr16}>
            <NoticeText title="球友越多，营销效果越好" desc={list[0]?.title} />
          </Column>
          <OutlineButton
            small
            height={52}
            size={24}
            borderRadius={26}
            bcolor="brandText"
            textColor="brandText"
            onPress={() => MorePlayersGuideDialog.show()}
          >
            如何获得球友?
          </OutlineButton>
        </>
      )}
      {!showsTip && !robot && <Skeleton width={360} height={28} />}
      {!showsTip && robot && (
        <Rolling
          height={noticeHeight}
          items={list.map(({ title, desc }, index) => <NoticeText key={index} title={title} desc={desc} />)}
        />
      )}
    </Row>
  );
});
