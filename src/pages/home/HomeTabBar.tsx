import { Column, Row } from 'kovan-component/layout';
import type { Navigator } from 'kovan-state/navigator';
import { useEffect, useState } from 'react';
import type { Animated } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { HomeNoticeBar } from '@/components/screen/HomeNoticeBar';
import { MenuTourStep } from './guide/tour';
import { HomeTabLabel } from './HomeTabLabel';
import { tabs } from './tabs';
import { useTabChecks } from './useTabChecks';

interface HomeTabBarProps {
  navigation: Navigator;
  index: number;
  /** Current position of the pager, as a fractional tab index. */
  pagerPosition: Animated.Value;
  onTab: (index: number) => void;
}

/** The header of the home screen: the button for the side drawer, the latest announcement and the tabs. */
export function HomeTabBar({ navigation, index, pagerPosition, onTab }: HomeTabBarProps) {
  useTabChecks(index);
  // Keeps the middle tab's label unchanged while the pager moves between the first and the last tab.
  const [settledIndex, setSettledIndex] = useState(index);
  const passedIndex = Math.abs(index - settledIndex) === 2 ? 1 : undefined;
  useEffect(() => {
    const timer = setTimeout(() => setSettledIndex(index), 400);
    return () => clearTimeout(timer);
  }, [index]);

  return (
    <SafeAreaView edges={['top']} style={{ backgroundColor: '#1e1e1e' }}>
      <HomeNoticeBar navigation={navigation} MenuFrame={MenuTourStep} />
      <Row height={88} accessibilityRole="tablist">
        {tabs.map(({ label }, tab) => (
          <Column
            key={label}
            center
            flex
            height={88}
            accessibilityRole="tab"
            accessibilityLabel={label}
            aria-selected={tab === index}
            onPress={() => onTab(tab)}
          >
            <HomeTabLabel
              tab={tab}
              label={label}
              pagerPosition={pagerPosition}
              isPassed={tab === passedIndex}
            />
          </Column>
        ))}
      </Row>
    </SafeAreaView>
  );
}
