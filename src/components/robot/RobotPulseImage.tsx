import { Center } from 'kovan-component/layout';
import { RippleView } from 'kovan-component/loops';
import { prefersReducedMotion } from 'kovan-component/motion';
import { Illustration } from 'kovan-icon/Illustration';
import { colors } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { Platform, type ViewStyle } from 'react-native';

const phases = [0, 1 / 3, 2 / 3];

/** The picture of a robot. On Android, it is surrounded by expanding rings. `style` applies to every ring. */
export function RobotPulseImage({ size = 126, style }: { size?: number; style?: ViewStyle }) {
  const side = getSize(size);
  const ring = { width: side, height: side, borderRadius: side, backgroundColor: colors.brand08 };
  return (
    <Center width={size} height={size}>
      {Platform.OS === 'android' &&
        !prefersReducedMotion() &&
        phases.map((phase) => (
          <RippleView key={phase} phase={phase} style={[ring, style, { position: 'absolute' }]} />
        ))}
      <Illustration name="robot" width={size} />
    </Center>
  );
}
