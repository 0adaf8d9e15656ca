import { Card, Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { notOnDemoText } from '@/stores/venue/demo';
import { StadiumSwitcher } from './StadiumSwitcher';
import { drawerVenue } from './venues';

const styles = createStyle({
  card: { minHeight: 120, paddingVertical: 16, paddingHorizontal: 32, marginTop: 8, marginBottom: 16 },
});

function JoinedDays({ is_online, online_days }: VenueRecord) {
  if (!is_online && rootStore.stadium.is_demo_stadium) return null;
  return (
    <Text size={26} color="text2" style={styles.mt4}>
      {is_online ? (
        <>
          {'已入驻 '}
          <Text size={32} color="text2" family="DINCondensed-Bold">
            {online_days}
          </Text>
          {' 天'}
        </>
      ) : (
        '未入驻'
      )}
    </Text>
  );
}

interface VenueCardProps {
  venue?: VenueRecord;
  navigation: Navigator;
}

/**
 * Shows the venue whose home screen is beneath the drawer. A tap opens the list of venues, to switch to
 * another one.
 */
export const VenueCard = observer(({ venue, navigation }: VenueCardProps) => {
  const { stadium } = rootStore;
  const shownVenue = drawerVenue(venue);
  const [isOpen, setOpen] = useState(false);
  const isOnlyDemo = stadium.is_demo_stadium && !stadium.has_multi_stadium;
  return (
    <>
      <Card
        row
        spread
        centerV
        color="bg"
        style={styles.card}
        onPress={() => (isOnlyDemo ? toastInfo(notOnDemoText) : setOpen(true))}
      >
        <Column flex>
          <Text bold size={32} color="black" lineHeight={44} numberOfLines={2}>
            {isOnlyDemo ? '演示场馆' : shownVenue.name || '场馆信息未完善'}
          </Text>
          <JoinedDays {...shownVenue} />
        </Column>
        <Text size={28} color="black" style={styles.ml16}>
          切换
        </Text>
        <Icons name="next" size={28} color="text2" />
      </Card>
      <StadiumSwitcher
        shownVenue={shownVenue}
        visible={isOpen}
        onClose={() => setOpen(false)}
        navigation={navigation}
      />
    </>
  );
});
