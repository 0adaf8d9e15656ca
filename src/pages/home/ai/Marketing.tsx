import { Card, Center, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type Entry, enter } from '@/components/entry';
import { Arrow } from '../look';
import { entries } from './entries';
import { RobotBand, RobotNotice } from './Robot';
import { SectionTitle } from './SectionTitle';
import { ClubsStatCard, MembersStatCard, PlayersStatCard } from './StatCards';

const styles = createStyle({
  card: { paddingTop: 8, paddingBottom: 8, paddingHorizontal: 32 },
});

const MarketingEntryRow = ({ title, entry, isNew }: { title: string; entry: Entry; isNew?: boolean }) => (
  <Row
    centerV
    width={315}
    height={92}
    borderRadius={16}
    color="bg"
    style={[styles.pl24, styles.pr16]}
    onPress={() => enter(entry)}
  >
    <Text size={28} color="btnText">
      {title}
    </Text>
    {isNew && (
      <Center height={34} borderRadius={8} color="dangerSoft" style={[styles.ml12, styles.plr8]}>
        <Text bold size={22} color="danger">
          NEW
        </Text>
      </Center>
    )}
    <Column flex />
    <Arrow entry={entry} />
  </Row>
);

/** Players, members and clubs, and what robot and manager do to win more. */
export const Marketing = observer(() => {
  const { has_new_material, has_new_poster } = rootStore.ai.stadiumPublicity;
  return (
    <Card color="white" style={styles.card}>
      <Row>
        <SectionTitle title="机器人自动营销" info={entries.robotIntro} />
      </Row>
      <RobotBand />
      <RobotNotice />
      <PlayersStatCard />
      <MembersStatCard />
      {!rootStore.stadium.hasLimitAI(true) && <ClubsStatCard />}
      <Row spread style={styles.mt16}>
        <SectionTitle title="馆长手动营销" />
        <Row centerV height={88} onPress={() => enter(entries.aiPosters)}>
          <Text size={28} color="text2" style={styles.mr4}>
            AI馆专用海报
          </Text>
          <Arrow entry={entries.aiPosters} />
        </Row>
      </Row>
      <Row spread>
        <MarketingEntryRow title="生成小程序二维码" entry={entries.qrCode} />
        <MarketingEntryRow title="物料制作" entry={entries.material} isNew={has_new_material} />
      </Row>
      <Row spread style={styles.mt24}>
        <MarketingEntryRow title="聚合营销" entry={entries.posters} isNew={has_new_poster} />
        <MarketingEntryRow title="精准营销" entry={entries.precision} />
      </Row>
      <Row center height={88} onPress={() => enter(entries.guide)}>
        <Text size={28} color="text2" style={styles.mr4}>
          招募使用教程
        </Text>
        <Arrow entry={entries.guide} />
      </Row>
    </Card>
  );
});
