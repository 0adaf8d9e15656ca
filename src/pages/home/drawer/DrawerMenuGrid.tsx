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
import { enterAt } from '@/components/entry';
import { LitReplay } from '../guide/tour';
import { menuOf } from './menu';
import { venueBeneath } from './venues';

const styles = createStyle({
  grid: { paddingHorizontal: 60, paddingVertical: 24, rowGap: 4, justifyContent: 'space-between' },
  dot: { position: 'absolute', top: 16, right: 72, width: 18, height: 18, borderRadius: 9 },
});

const news = 'AgreementForceRead';

interface MenuProps {
  /** Whatever opens from the menu about a venue is at that one. */
  venue?: VenueRecord;
  platormIntro?: boolean;
  /** The home lies beneath, whose tour can be played. */
  withGuide?: boolean;
}

/** Agreements, help and settings, two in a row. */
export const DrawerMenuGrid = observer(({ venue, platormIntro = false, withGuide }: MenuProps) => {
  const read = () => enterAt(venue, { to: 'Agree' });
  const hint = useIntro({ group: news, onTipPress: read, onContentPress: read });
  useEffect(() => eventBus.on('startAgreementForceRead', hint.start), [hint]);
  const items = menuOf(venueBeneath(venue), platormIntro, withGuide);
  return (
    <Row wrap style={styles.grid}>
      {items.map(({ label, icon, hasNews, isCommon, ...entry }) => {
        const cell = (
          <Column
            key={label}
            center
            width={248}
            height={160}
            accessibilityLabel={hasNews ? `${label}，有更新` : label}
            onPress={() => enterAt(isCommon ? undefined : venue, entry)}
          >
            <Icons name={icon} size={56} color="black" />
            <Text size={28} color="black" style={styles.mt16}>
              {label}
            </Text>
            {hasNews && <Badge style={styles.dot} />}
          </Column>
        );
        if (label === '使用指引') return <LitReplay key={label}>{cell}</LitReplay>;
        if (entry.to !== 'Agree') return cell;
        return (
          <Intro key={label} group={news} step={0} label={label} content="协议或规定有更新，请阅读">
            {cell}
          </Intro>
        );
      })}
    </Row>
  );
});
