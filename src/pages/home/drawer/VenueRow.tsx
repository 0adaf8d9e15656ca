import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { createStyle } from 'kovan-style/style';
import type { VenueStatus } from './venues';

const ink = '#423E3C';

const styles = createStyle({ row: { minHeight: 120, paddingHorizontal: 32, paddingVertical: 20, gap: 12 } });

interface VenueRowProps {
  venue: VenueRecord;
  status?: VenueStatus;
  isCurrent?: boolean;
  onPress: () => void;
}

/** A venue to choose, in the role that the person has there. */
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
    <Text center bold size={32} color={ink} numberOfLines={isCurrent ? 1 : undefined}>
      {venue.name || '场馆信息未完善'}
    </Text>
    <Text center size={24} color={ink}>
      {`(${venue.role_name ?? ''})`}
      {status && (
        <Text size={24} color={isCurrent && status.color === 'brand' ? ink : status.color}>
          {status.text}
        </Text>
      )}
    </Text>
  </Column>
);
