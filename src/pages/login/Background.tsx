import { Absolute } from 'kovan-component/layout';
import { styles } from 'kovan-component/style';
import { Path, Svg } from 'react-native-svg';

const dark = { colors: ['#4b4130', '#2a2824', '#1e1e1e'], locations: [0, 0.35, 0.7] };

/** A court in the dark, seen from behind its base line. */
const lines =
  'M0 300 150 0H225L375 300M131 38H244M99 102H276M187 38V102M56 188H319M187 188V300M165 0 37 300M210 0 338 300';

export const Background = () => (
  <Absolute style={styles.full} gradient={dark} pointerEvents="none">
    <Svg width="100%" height="45%" viewBox="0 0 375 300" preserveAspectRatio="xMidYMin slice">
      <Path d={lines} stroke="#ffbc00" strokeOpacity={0.12} strokeWidth={1.5} fill="none" />
    </Svg>
  </Absolute>
);
