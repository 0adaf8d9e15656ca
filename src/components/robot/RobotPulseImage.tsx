import { Center } from 'kovan-component/layout';
import { Swelling } from 'kovan-component/loops';
import { lessMotion } from 'kovan-component/motion';
import { Art } from 'kovan-icon/Art';
import { colors } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { Platform, type ViewStyle } from 'react-native';

const phases = [0, 1 / 3, 2 / 3];

/** The robot at work: on Android rings swell out of it without end. `style` is laid over every ring. */
export function RobotPulseImage({ size = 126, style }: { size?: number; style?: ViewStyle }) {
  const side = getSize(size);
  const ring = { width: side, height: side, borderRadius: side, backgroundColor: colors.brand08 };
  return (
    <Center width={size} height={size}>
      {Platform.OS === 'android' &&
        !lessMotion() &&
        phases.map((phase) => (
          <Swelling key={phase} phase={phase} style={[ring, style, { position: 'absolute' }]} />
        ))}
      <Art name="robot" width={size} />
    </Center>
  );
}
