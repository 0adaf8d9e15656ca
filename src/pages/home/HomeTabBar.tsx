import { Column, Row } from 'kovan-component/layout';
import type { Navigator } from 'kovan-state/navigator';
import { useEffect, useState } from 'react';
import type { Animated } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { HomeNoticeBar } from '@/components/screen/HomeNoticeBar';
import { LitMenu } from './guide/tour';
import { HomeTabLabel } from './HomeTabLabel';
import { tabs } from './tabs';
import { useTabChecks } from './useTabChecks';

interface HomeTabBarProps {
  navigation: Navigator;
  index: number;
  /** Where the pages stand, also between two tabs. */
  place: Animated.Value;
  onTab: (index: number) => void;
}

/** The way into the side drawer, the newest announcement, and the home's tabs. */
export function HomeTabBar({ navigation, index, place, onTab }: HomeTabBarProps) {
  useTabChecks(index);
  // On a way between the first and the last tab the middle one stays as it is.
  const [settled, setSettled] = useState(index);
  const passed = Math.abs(index - settled) === 2 ? 1 : undefined;
  useEffect(() => {
    const timer = setTimeout(() => setSettled(index), 400);
    return () => clearTimeout(timer);
  }, [index]);

  return (
    <SafeAreaView edges={['top']} style={{ backgroundColor: '#1e1e1e' }}>
      <HomeNoticeBar navigation={navigation} MenuFrame={LitMenu} />
      <Row height={88} accessibilityRole="tablist">
        {tabs.map(({ label }, at) => (
          <Column
            key={label}
            center
            flex
            height={88}
            accessibilityRole="tab"
            accessibilityLabel={label}
            aria-selected={at === index}
            onPress={() => onTab(at)}
          >
            <HomeTabLabel at={at} label={label} place={place} isPassed={at === passed} />
          </Column>
        ))}
      </Row>
    </SafeAreaView>
  );
}
