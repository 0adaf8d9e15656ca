import { Column } from 'kovan-component/layout';
import { getSize } from 'kovan-style/style';
import type { ComponentType } from 'react';

const ground = { marginHorizontal: getSize(-24), gap: getSize(24) };

/**
 * Returns a component that shows `Section` twice, on a light and on a dark background. For sections whose
 * components adapt their colours to the background.
 */
export const onLightAndDark = (Section: ComponentType) => () =>
  ['bg', 'black'].map((color) => (
    <Column key={color} color={color} padding={24} style={ground}>
      <Section />
    </Column>
  ));
