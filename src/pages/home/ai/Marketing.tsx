import { Card, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { openEntry } from '@/components/entry';
import { Arrow } from '@/components/list/Arrow';
import { entries } from './entries';
import { MarketingEntryRow } from './MarketingEntryRow';
import { RobotNotice, RobotSummary } from './Robot';
import { SectionTitle } from './SectionTitle';
import { ClubsStatCard, MembersStatCard, PlayersStatCard } from './StatCards';

const styles = createStyle({
  card: { paddingTop: 8, paddingBottom: 8, paddingHorizontal: 32 },
});

/**
 * Shows the robot's results, the numbers of players, members and clubs, and links to the manager's own
 * marketing tools.
 */
export const Marketing = observer(() => {
  const { has_new_material, has_new_poster } = rootStore.ai.stadiumPublicity;
  return (
    <Card color="white" style={styles.card}>
      <Row>
        <SectionTitle title="机器人自动营销" info={entries.robotIntro} />
      </Row>
      <RobotSummary />
      <RobotNotice />
      <PlayersStatCard />
      <MembersStatCard />
      {!rootStore.stadium.hasLimitAI(true) && <ClubsStatCard />}
      <Row spread style={styles.mt16}>
        <SectionTitle title="馆长手动营销" />
        <Row centerV height={88} onPress={() => openEntry(entries.aiPosters)}>
          <Text size={28} color="text2" style={styles.mr4}>
            AI馆专用海报
          </Text>
          <Arrow />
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
      <Row center height={88} onPress={() => openEntry(entries.guide)}>
        <Text size={28} color="text2" style={styles.mr4}>
          招募使用教程
        </Text>
        <Arrow />
      </Row>
    </Card>
  );
});
