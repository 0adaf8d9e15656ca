import { Positioned } from 'kovan-component/layout';
import type { Navigator } from 'kovan-state/navigator';
import { createStyle } from 'kovan-style/style';
import { BackWrap } from './header';

const { place } = createStyle({ place: { top: 16, left: 16 } });

/** The way back from a page that a picture fills, whatever its colours are. */
export const BackOver = ({ navigation }: { navigation: Navigator }) => (
  <Positioned borderRadius={44} color="black50" style={place}>
    <BackWrap navigation={navigation} />
  </Positioned>
);
