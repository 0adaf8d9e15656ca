import { Card, Center, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { Illustration } from 'kovan-icon/Illustration';
import { createStyle, getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { openEntry } from '@/components/entry';
import { Arrow } from '@/components/list/Arrow';
import { entries } from './entries';
import { type GuardTile, guardGroups, pressTile, unavailableReason } from './guardTiles';
import { SectionTitle } from './SectionTitle';

const styles = createStyle({
  card: { paddingTop: 8, paddingBottom: 32, paddingHorizontal: 32 },
  lock: { position: 'absolute', right: getSize(-8), bottom: getSize(-4) },
});

function FeatureTile({ tile, isLocked }: { tile: GuardTile; isLocked: boolean }) {
  const { label, icon, disabled } = tile;
  return (
    <Column
      centerH
      width="33.33%"
      borderRadius={16}
      style={[styles.pt12, styles.pb20]}
      accessibilityLabel={disabled ? `${label}，不可用` : label}
      onPress={() => pressTile(tile)}
    >
      <Center width={100} height={100} borderRadius={28} color={disabled ? 'quietSoft' : 'chosen'}>
        <Icons name={icon} size={52} color={disabled ? 'hint' : 'black'} />
        {isLocked && (
          <Center width={36} height={36} borderRadius={18} color="hint" style={styles.lock}>
            <Icons name="lock" size={20} color="white" />
          </Center>
        )}
      </Center>
      <Text size={28} lineHeight={40} color={disabled ? 'text2' : 'black'} style={styles.mt12}>
        {label}
      </Text>
    </Column>
  );
}

const CourtService = () => (
  <Row
    centerV
    height={120}
    borderRadius={16}
    color="black"
    style={[styles.mt16, styles.plr24]}
    onPress={() => openEntry(entries.courtService)}
  >
    <Illustration name="robot" width={84} />
    <Text bold size={36} color="brand" style={[styles.flex, styles.ml20]}>
      AI片场服务
    </Text>
    <Arrow />
  </Row>
);

/** The controls of an unattended venue: cameras, doors, lights and records. */
export const Guard = observer(() => (
  <Card color="white" style={styles.card}>
    {guardGroups().map(({ title, tiles }) => (
      <Column key={title}>
        <SectionTitle title={title} />
        <Row wrap>
          {tiles.map((tile) => (
            <FeatureTile key={tile.label} tile={tile} isLocked={tile.disabled && !unavailableReason()} />
          ))}
        </Row>
      </Column>
    ))}
    <CourtService />
  </Card>
));
