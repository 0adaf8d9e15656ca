import { Box } from 'kovan-component/Box';
import { Card } from 'kovan-component/layout';
import { Remark } from 'kovan-component/Remark';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { Missing } from '@/pages/booking/choice/CourtChoice';
import { CourtPicker } from '@/pages/booking/choice/CourtPicker';
import type { ActivityCourts } from './ActivityCourts';

const styles = createStyle({
  card: { paddingVertical: 24 },
  lines: { paddingHorizontal: 32, gap: 8 },
  block: { paddingHorizontal: 16, paddingTop: 8 },
  line: { gap: 16 },
  // Keeps its height while no court is chosen, so that the form below doesn't move under the finger.
  names: { minHeight: 42 },
});

const Line = ({ label, text }: { label: string; text: string }) => (
  <Box row style={styles.line}>
    <Text size={28} lineHeight={42} color="text2">
      {label}
    </Text>
    <Text size={28} lineHeight={42} color="black" style={styles.flex}>
      {text}
    </Text>
  </Box>
);

/** Card to choose the time and the courts that the activity reserves. */
export const CourtsCard = observer(
  ({ courts, highlight }: { courts: ActivityCourts; highlight?: Missing['place'] }) => {
    const { cart, club, bookingDateStadium: dates } = rootStore;
    return (
      <Card color="white" style={styles.card}>
        <Box style={styles.lines}>
          <Text bold size={32} lineHeight={46} color="black">
            订场 (锁定场地)
          </Text>
          <Line label="场馆" text={club.info.stadium_name ?? ''} />
        </Box>
        <CourtPicker booking={courts} highlight={highlight} style={styles.block} />
        <Box style={styles.lines}>
          {courts.tooSoonText ? <Remark color="danger">{courts.tooSoonText}</Remark> : null}
          <Line label="已选" text={`${dates.date.M_D} ${dates.hour_during}`} />
          <Text size={28} lineHeight={42} color="black" style={styles.names}>
            {cart.selectedGroundNames}
          </Text>
        </Box>
      </Card>
    );
  },
);
