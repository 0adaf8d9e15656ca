import { balanced } from 'kovan-component/DialogCard';
import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { createStyle } from 'kovan-style/style';
import type { VenueStatus } from './venues';

const styles = createStyle({
  row: { minHeight: 120, paddingHorizontal: 72, paddingVertical: 20, gap: 8 },
  tick: { position: 'absolute', right: 24 },
});

interface VenueRowProps {
  venue: VenueRecord;
  status?: VenueStatus;
  isCurrent?: boolean;
  onPress: () => void;
}

/** A row for one of the user's venues, with their role there. */
export const VenueRow = ({ venue, status, isCurrent, onPress }: VenueRowProps) => (
  <Column
    center
    width={590}
    borderRadius={16}
    color={isCurrent ? 'brand' : 'white'}
    style={styles.row}
    aria-selected={isCurrent}
    onPress={onPress}
  >
    <Text center bold size={32} lineHeight={44} color="black" numberOfLines={2} style={balanced}>
      {venue.name || '场馆信息未完善'}
    </Text>
    <Text center size={26} color={isCurrent ? 'black' : 'text2'}>
      {`(${venue.role_name ?? ''})`}
      {status && <Text color={isCurrent ? 'black' : status.color}>{status.text}</Text>}
    </Text>
    {isCurrent && <Icons name="check" size={36} color="black" style={styles.tick} />}
  </Column>
);
