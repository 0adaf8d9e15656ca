import { Text } from 'kovan-component/text';
import { Illustration } from 'kovan-icon/Illustration';
import { colorOf } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { Animated } from 'react-native';

interface HomeTabLabelProps {
  tab: number;
  label: string;
  /** Current position of the pager, as a fractional tab index. */
  pagerPosition: Animated.Value;
  /** Whether the pager is only passing this tab on its way to another one. */
  isPassed: boolean;
}

const robotTab = 1;
const inactiveColor = 'rgba(255, 255, 255, 0.5)';

const styles = createStyle({
  text: { fontSize: 48 },
  robot: { fontSize: 36 },
  over: { position: 'absolute', flexDirection: 'row', alignItems: 'center' },
});

/**
 * A tab's label. Grows and changes to the brand colour as its tab comes into view. The label of the robot's
 * tab turns into a logo.
 */
export function HomeTabLabel({ tab, label, pagerPosition, isPassed }: HomeTabLabelProps) {
  const interpolate = <T extends number | string>(active: T, inactive: T) =>
    isPassed
      ? inactive
      : pagerPosition.interpolate({
          inputRange: [tab - 1, tab, tab + 1],
          outputRange: [inactive, active, inactive] as number[] | string[],
          extrapolate: 'clamp',
        });
  const isRobot = tab === robotTab;
  const text = {
    color: isRobot ? inactiveColor : interpolate(colorOf('brand') as string, inactiveColor),
    opacity: isRobot ? interpolate(0, 1) : 1,
    transform: [{ scale: isRobot ? interpolate(0.67, 1) : interpolate(1, 0.75) }],
  };
  return (
    <>
      <Animated.Text
        allowFontScaling={false}
        numberOfLines={1}
        style={[isRobot ? styles.robot : styles.text, text]}
      >
        {label}
      </Animated.Text>
      {isRobot && (
        <Animated.View
          aria-hidden
          style={[styles.over, { opacity: interpolate(1, 0), transform: [{ scale: interpolate(1, 0.4) }] }]}
        >
          <Illustration name="robot" width={64} />
          <Text bold size={44} color="brand" style={styles.ml8}>
            Zuvek
          </Text>
        </Animated.View>
      )}
    </>
  );
}
