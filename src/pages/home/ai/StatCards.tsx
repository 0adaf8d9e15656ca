import { MainButton } from 'kovan-component/ActionButton';
import { Column, Round, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { toYuan } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { Figure } from '@/components/Amount';
import { type Entry, openEntry } from '@/components/entry';
import { Arrow } from '@/components/list/Arrow';
import { entries } from './entries';

const styles = createStyle({ pill: { position: 'absolute', top: 0, right: 24 } });

interface StatCardProps {
  title: string;
  entry: Entry;
  isKnown: boolean;
  figures: [label: string, value: number | undefined, unit: string][];
  pill?: [text: string, entry: Entry];
}

/**
 * A card with statistics. Tapping it opens `entry`. `pill` adds a second button, which is placed over the
 * card instead of inside it, because the card itself is a button.
 */
const StatCard = ({ title, entry, isKnown, figures, pill }: StatCardProps) => (
  <Column style={styles.mt16}>
    <Column borderRadius={16} color="bg" style={styles.pl24} onPress={() => openEntry(entry)}>
      <Row centerV height={88}>
        <Round width={10} height={10} color="black" />
        <Text bold={500} size={32} color="black" style={[styles.ml12, styles.mr8]}>
          {title}
        </Text>
        <Arrow />
      </Row>
      <Row height={140}>
        {figures.map(([label, value, unit]) => (
          <Column key={label} width={202}>
            <Text size={28} lineHeight={44} color="text2" numberOfLines={1}>
              {label}
            </Text>
            <Figure
              value={isKnown ? (value ?? '') : undefined}
              size={60}
              color="brandText"
              unit={unit}
              room={5}
            />
          </Column>
        ))}
      </Row>
    </Column>
    {pill && (
      <MainButton
        small
        width={150}
        height={48}
        borderRadius={24}
        size={26}
        style={styles.pill}
        onPress={() => openEntry(pill[1])}
      >
        {pill[0]}
      </MainButton>
    )}
  </Column>
);

export const PlayersStatCard = observer(() => {
  const players = rootStore.ai.getFigure('stadiumUser');
  return (
    <StatCard
      title="场馆球友"
      entry={entries.players}
      pill={['导入球友', entries.importPlayers]}
      isKnown={Boolean(players)}
      figures={[
        ['人数', players?.total, '人'],
        ['本月新增', players?.month_new, '人'],
      ]}
    />
  );
});

export const MembersStatCard = observer(() => {
  const members = rootStore.ai.getFigure('stadiumVip');
  return (
    <StatCard
      title="场馆会员"
      entry={entries.members}
      pill={rootStore.stadium.isImportVip() ? ['导入会员', entries.importMembers] : undefined}
      isKnown={Boolean(members)}
      figures={[
        ['人数', members?.total, '人'],
        ['本月新增', members?.month_new, '人'],
        ['本月会员卡消费', toYuan(members?.money), '元'],
      ]}
    />
  );
});

export const ClubsStatCard = observer(() => {
  const clubs = rootStore.ai.getFigure('stadiumClub');
  return (
    <StatCard
      title="场馆俱乐部"
      entry={entries.clubs}
      isKnown={Boolean(clubs)}
      figures={[
        ['数量', clubs?.total, '个'],
        ['成员合计', clubs?.total_members, '人'],
        ['活动收入', toYuan(clubs?.money), '元'],
      ]}
    />
  );
});
