import { Center } from 'kovan-component/layout';
import { glide, lessMotion } from 'kovan-component/motion';
import { Art } from 'kovan-icon/Art';
import { colors } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { useEffect, useState } from 'react';
import { Animated, type ViewStyle } from 'react-native';

const scales = [1.625, 1.3];

/** The robot at work: rings swell out of it and come to rest. `style` is laid over every ring. */
export function RobotPulseImage({ size = 126, style }: { size?: number; style?: ViewStyle }) {
  const [swell] = useState(() => new Animated.Value(lessMotion() ? 1 : 0));
  useEffect(() => {
    const run = glide(swell, 1, 3000);
    run.start();
    return () => run.stop();
  }, [swell]);

  const side = getSize(size);
  const ring = { width: side, height: side, borderRadius: side, backgroundColor: colors.brand08 };
  return (
    <Center width={size} height={size}>
      {scales.map((end) => {
        const scale = swell.interpolate({ inputRange: [0, 1], outputRange: [1, end] });
        return (
          <Animated.View key={end} style={[ring, style, { position: 'absolute', transform: [{ scale }] }]} />
        );
      })}
      <Art name="robot" width={size} />
    </Center>
  );
}
