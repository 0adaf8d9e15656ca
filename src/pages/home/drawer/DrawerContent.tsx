import { Badge } from 'kovan-component/Badge';
import { Center, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { ScrollView, View } from 'react-native';
import { openEntry, openEntryAt } from '@/components/entry';
import { DrawerMenuGrid } from './DrawerMenuGrid';
import { DrawerStadiumHeader } from './DrawerStadiumHeader';
import { VenueCard } from './VenueCard';

const styles = createStyle({
  tiles: { marginTop: getSize(-62), marginHorizontal: 16, boxShadow: '0 2px 8px rgba(0, 0, 0, 0.1)' },
  dot: {
    position: 'absolute',
    top: getSize(-6),
    right: getSize(-12),
    width: 24,
    height: 24,
    borderRadius: 12,
  },
});

interface TileProps {
  label: string;
  icon: GlyphName;
  onPress: () => unknown;
  hasNews?: boolean;
}

const Tile = ({ label, icon, onPress, hasNews }: TileProps) => (
  <Center row flex height={122} accessibilityLabel={hasNews ? `${label}，有新消息` : label} onPress={onPress}>
    <View>
      <Icons name={icon} size={40} color="brandText" />
      {hasNews && <Badge style={styles.dot} />}
    </View>
    <Text bold size={32} color="black" style={styles.ml18}>
      {label}
    </Text>
  </Center>
);

export interface DrawerContentProps {
  /** Navigator of the surrounding drawer. */
  navigation: Navigator;
  /** The venue whose home screen is beneath the drawer. Defaults to the current venue. */
  venue?: VenueRecord;
  /** Whether this is the home screen's drawer, which also shows the venue. */
  isHome?: boolean;
  /** Whether to log a tap on 联系客服 as part of the platform's introduction. Has no other effect. */
  platormIntro?: boolean;
  /**
   * Whether a manager with several venues can switch to another one here. The home screen's drawer always
   * allows it.
   */
  withVenues?: boolean;
  withGuide?: boolean;
}

/** The side drawer's content: the manager's profile, messages, menu and venues. */
export const DrawerContent = observer(
  ({ navigation, venue, isHome, platormIntro, withVenues, withGuide }: DrawerContentProps) => {
    const { stadium, message, homeRefresh } = rootStore;
    const register = useCallback((view: ScrollView | null) => {
      homeRefresh.setRefBy('-1', view ? {} : undefined);
      homeRefresh.setListBy('-1', view);
    }, []);
    // Hide the venue card from a manager whose only venue hasn't applied to join the platform yet: there is
    // no other venue to switch to.
    const showsVenueCard = isHome
      ? stadium.has_multi_stadium || !stadium.is_apply_stadium
      : withVenues && stadium.has_multi_stadium;
    return (
      <Column flex color="white">
        <DrawerStadiumHeader venue={venue} />
        <Row color="white" borderRadius={15} style={styles.tiles}>
          <Tile label="Kovan余额" icon="wallet_item" onPress={() => openEntry({ to: 'BalancePage' })} />
          <Tile
            label="我的消息"
            icon="message"
            hasNews={message.count !== 0}
            onPress={() =>
              openEntryAt(venue, { to: 'NoticeMessage', params: { stadiumId: message.venueId } })
            }
          />
        </Row>
        <ScrollView ref={register} style={styles.flex} showsVerticalScrollIndicator={false}>
          <DrawerMenuGrid venue={venue} platormIntro={platormIntro} withGuide={withGuide} />
        </ScrollView>
        {showsVenueCard && <VenueCard venue={venue} navigation={navigation} />}
      </Column>
    );
  },
);
