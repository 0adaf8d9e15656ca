import { Image } from 'kovan-component/image';
import { Absolute } from 'kovan-component/layout';
import { styles } from 'kovan-style/style';

const dark = { colors: ['#4b4130', '#2a2824', '#1e1e1e'], locations: [0, 0.35, 0.7] };

/** Background with a dark court, seen from behind the baseline. */
export const Background = () => (
  <Absolute style={styles.full} gradient={dark} pointerEvents="none">
    <Image source={require('./court.webp')} width={750} height={700} />
  </Absolute>
);
