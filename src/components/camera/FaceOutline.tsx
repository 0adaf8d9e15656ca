import { colors } from 'kovan-style/colors';
import { View } from 'react-native';
import Svg, { Ellipse, Path } from 'react-native-svg';

const line = { fill: 'none', stroke: colors.white80, strokeWidth: 5, strokeLinecap: 'round' } as const;
const fill = { position: 'absolute', top: '8%', bottom: 0, left: 0, right: 0 } as const;

/** Over what the front camera sees: where the face belongs. */
export const FaceOutline = () => (
  <View aria-hidden pointerEvents="none" style={fill}>
    <Svg width="100%" height="100%" viewBox="0 0 446 568" preserveAspectRatio="xMidYMax meet">
      <Ellipse cx={223} cy={216} rx={156} ry={206} {...line} />
      <Path d="M150 420C146 470 40 462 12 566M296 420C300 470 406 462 434 566" {...line} />
    </Svg>
  </View>
);
