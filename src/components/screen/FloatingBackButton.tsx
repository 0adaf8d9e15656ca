import { Positioned } from 'kovan-component/layout';
import type { Navigator } from 'kovan-state/navigator';
import { createStyle } from 'kovan-style/style';
import { BackWrap } from './header';

const { place } = createStyle({ place: { top: 16, left: 16 } });

/** Back button for a screen with a full-page picture. Visible on any background. */
export const FloatingBackButton = ({ navigation }: { navigation: Navigator }) => (
  <Positioned borderRadius={44} color="black50" style={place}>
    <BackWrap navigation={navigation} />
  </Positioned>
);
