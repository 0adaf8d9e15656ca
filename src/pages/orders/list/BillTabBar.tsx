import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { Animated } from 'react-native';
import { BackWrap } from '@/components/screen/header';

interface BillTabBarProps {
  labels: string[];
  index: number;
  /** Where the pages stand, also between two tabs. */
  place: Animated.Value;
  onTab: (index: number) => void;
  onBack: () => void;
}

const styles = createStyle({ tabs: { marginRight: 88 } });

/** Stands in place of a header. A label grows and brightens as its page comes. */
export function BillTabBar({ labels, index, place, onTab, onBack }: BillTabBarProps) {
  const follow = (at: number, rest: number) =>
    place.interpolate({
      inputRange: [at - 1, at, at + 1],
      outputRange: [rest, 1, rest],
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
            <Animated.View style={{ opacity: follow(at, 0.66), transform: [{ scale: follow(at, 0.86) }] }}>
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
