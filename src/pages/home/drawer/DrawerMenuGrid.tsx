import { Badge } from 'kovan-component/Badge';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { Intro } from 'kovan-intro-logic/Intro';
import { useIntro } from 'kovan-intro-logic/useIntro';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { createStyle } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { openEntryAt } from '@/components/entry';
import { ReplayTourStep } from '../guide/tour';
import { menuOf } from './menu';
import { drawerVenue } from './venues';

const styles = createStyle({
  grid: { paddingHorizontal: 60, paddingVertical: 24, rowGap: 4, justifyContent: 'space-between' },
  dot: { position: 'absolute', top: 16, right: 72, width: 18, height: 18, borderRadius: 9 },
});

const tourGroup = 'AgreementForceRead';

interface MenuProps {
  /** The venue that the menu's pages are about. Defaults to the current one. */
  venue?: VenueRecord;
  platormIntro?: boolean;
  /** Whether to add the menu item that replays the home screen's tour. Only works on the home screen. */
  withGuide?: boolean;
}

/** The drawer's menu, such as agreements, help and settings. Two items per row. */
export const DrawerMenuGrid = observer(({ venue, platormIntro = false, withGuide }: MenuProps) => {
  const read = () => openEntryAt(venue, { to: 'Agree' });
  const hint = useIntro({ group: tourGroup, onTipPress: read, onContentPress: read });
  useEffect(() => eventBus.on('startAgreementForceRead', hint.start), [hint]);
  const items = menuOf(drawerVenue(venue), platormIntro, withGuide);
  return (
    <Row wrap style={styles.grid}>
      {items.map(({ label, icon, hasNews, isVenueIndependent, ...entry }) => {
        const cell = (
          <Column
            key={label}
            center
            width={248}
            height={160}
            accessibilityLabel={hasNews ? `${label}，有更新` : label}
            onPress={() => openEntryAt(isVenueIndependent ? undefined : venue, entry)}
          >
            <Icons name={icon} size={56} color="black" />
            <Text size={28} color="black" style={styles.mt16}>
              {label}
            </Text>
            {hasNews && <Badge style={styles.dot} />}
          </Column>
        );
        if (label === '使用指引') return <ReplayTourStep key={label}>{cell}</ReplayTourStep>;
        if (entry.to !== 'Agree') return cell;
        return (
          <Intro key={label} group={tourGroup} step={0} label={label} content="协议或规定有更新，请阅读">
            {cell}
          </Intro>
        );
      })}
    </Row>
  );
});
