import { Box } from 'kovan-component/Box';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import Svg, { Ellipse, G, Path } from 'react-native-svg';

const styles = createStyle({
  place: {
    position: 'absolute',
    bottom: 0,
    alignSelf: 'center',
    width: 446,
    height: 568,
    maxWidth: '100%',
    maxHeight: '90%',
  },
});

const shared = { fill: 'none', strokeLinecap: 'round' } as const;
/** White with a dark edge, so that the outline is visible against any background. */
const strokes = [
  { ...shared, stroke: colors.black50, strokeWidth: 10 },
  { ...shared, stroke: colors.white, strokeWidth: 5 },
];

/** An outline over the front camera's preview that shows where to place the face. */
export const FaceOutline = () => (
  <Box aria-hidden pointerEvents="none" style={styles.place}>
    <Svg width="100%" height="100%" viewBox="0 0 446 568">
      {strokes.map((line) => (
        <G key={line.stroke} {...line}>
          <Ellipse cx={223} cy={216} rx={156} ry={206} />
          <Path d="M150 420C146 470 40 462 12 566M296 420C300 470 406 462 434 566" />
        </G>
      ))}
    </Svg>
  </Box>
);
