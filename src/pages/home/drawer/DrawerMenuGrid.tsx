import { Badge } from 'kovan-component/Badge';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { enter, lookOf } from '@/components/entry';
import { menuOf } from './menu';

const styles = createStyle({
  grid: { paddingHorizontal: 60, paddingVertical: 24, rowGap: 4, justifyContent: 'space-between' },
  dot: { position: 'absolute', top: 16, right: 72, width: 18, height: 18, borderRadius: 9 },
});

/** Agreements, help and settings, two in a row. */
export const DrawerMenuGrid = observer(({ platormIntro = false }: { platormIntro?: boolean }) => (
  <Row wrap style={styles.grid}>
    {menuOf(platormIntro).map(({ label, icon, hasNews, ...entry }) => (
      <Column
        key={label}
        center
        width={248}
        height={160}
        accessibilityLabel={hasNews ? `${label}，有更新` : label}
        onPress={() => enter(entry)}
      >
        <Icons name={icon} size={56} color="black" style={lookOf(entry)} />
        <Text size={28} color="black" style={styles.mt16}>
          {label}
        </Text>
        {hasNews && <Badge style={styles.dot} />}
      </Column>
    ))}
  </Row>
));
