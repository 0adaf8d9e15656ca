import { Text } from 'kovan-component/text';
import { Art } from 'kovan-icon/Art';
import { colorOf } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { Animated } from 'react-native';

interface HomeTabLabelProps {
  at: number;
  label: string;
  /** Where the pages stand. */
  place: Animated.Value;
  /** The pages only pass this tab on their way to another one. */
  isPassed: boolean;
}

const robotTab = 1;
const resting = 'rgba(255, 255, 255, 0.5)';

const styles = createStyle({
  text: { fontSize: 48 },
  robot: { fontSize: 36 },
  over: { position: 'absolute', flexDirection: 'row', alignItems: 'center' },
});

/** Grows and takes the brand's colour as its tab comes; the robot's name turns into its logo. */
export function HomeTabLabel({ at, label, place, isPassed }: HomeTabLabelProps) {
  const follow = <T extends number | string>(shown: T, rest: T) =>
    isPassed
      ? rest
      : place.interpolate({
          inputRange: [at - 1, at, at + 1],
          outputRange: [rest, shown, rest] as number[] | string[],
          extrapolate: 'clamp',
        });
  const isRobot = at === robotTab;
  const text = {
    color: isRobot ? resting : follow(colorOf('brand') as string, resting),
    opacity: isRobot ? follow(0, 1) : 1,
    transform: [{ scale: isRobot ? follow(0.67, 1) : follow(1, 0.75) }],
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
          style={[styles.over, { opacity: follow(1, 0), transform: [{ scale: follow(1, 0.4) }] }]}
        >
          <Art name="robot" width={64} />
          <Text bold size={44} color="brand" style={styles.ml8}>
            Zuvek
          </Text>
        </Animated.View>
      )}
    </>
  );
}
