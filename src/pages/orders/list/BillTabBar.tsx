import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { Animated } from 'react-native';
import { BackWrap } from '@/components/screen/header';

interface BillTabBarProps {
  labels: string[];
  index: number;
  /** Scroll position of the pages as a tab index: 0.5 is halfway between the first two tabs. */
  pagerPosition: Animated.Value;
  onTab: (index: number) => void;
  onBack: () => void;
}

const styles = createStyle({ tabs: { marginRight: 88 } });

/** Tab bar that replaces the header. A label grows and brightens as its page moves in. */
export function BillTabBar({ labels, index, pagerPosition, onTab, onBack }: BillTabBarProps) {
  const animatedValue = (at: number, inactiveValue: number) =>
    pagerPosition.interpolate({
      inputRange: [at - 1, at, at + 1],
      outputRange: [inactiveValue, 1, inactiveValue],
      extrapolate: 'clamp',
    });
  return (
    <Box row>
      <BackWrap onPress={onBack} />
      <Box row flex accessibilityRole="tablist" style={styles.tabs}>
        {labels.map((label, at) => (
          <Button
            key={label}
            center
            flex
            height={88}
            accessibilityRole="tab"
            aria-selected={at === index}
            onPress={() => onTab(at)}
          >
            <Animated.View
              style={{ opacity: animatedValue(at, 0.66), transform: [{ scale: animatedValue(at, 0.86) }] }}
            >
              <Text size={36} bold={600} color="white" numberOfLines={1}>
                {label}
              </Text>
            </Animated.View>
          </Button>
        ))}
      </Box>
    </Box>
  );
}
