import { Column } from 'kovan-component/layout';
import { getSize } from 'kovan-style/style';
import type { ComponentType } from 'react';

const ground = { marginHorizontal: getSize(-24), gap: getSize(24) };

/** Shows a section twice: what takes its colours from the ground must be right on both. */
export const onBothGrounds = (Section: ComponentType) => () =>
  ['bg', 'black'].map((color) => (
    <Column key={color} color={color} padding={24} style={ground}>
      <Section />
    </Column>
  ));
