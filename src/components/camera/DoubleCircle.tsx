import { Round } from 'kovan-component/layout';
import type { Color } from 'kovan-style/colors';
import type { ReactNode } from 'react';

interface DoubleCircleProps {
  outerColor: Color;
  outerSize: number;
  innerColor: Color;
  innerSize: number;
  children?: ReactNode;
}

/** Two concentric discs, with the children in the middle. */
export const DoubleCircle = ({
  outerColor,
  outerSize,
  innerColor,
  innerSize,
  children,
}: DoubleCircleProps) => (
  <Round center width={outerSize} height={outerSize} color={outerColor}>
    <Round center width={innerSize} height={innerSize} color={innerColor}>
      {children}
    </Round>
  </Round>
);
