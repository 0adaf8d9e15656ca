import { Button, type ButtonProps } from 'kovan-component/Box';
import { Round } from 'kovan-component/layout';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';

const styles = createStyle({ ring: { borderWidth: 8 }, off: { opacity: 0.4 } });

interface ShutterProps extends Omit<ButtonProps, 'children'> {
  accessibilityLabel: string;
  /** Shown in the middle of the round button. */
  children: ReactNode;
}

/** The round button that takes a picture or a video. */
export const Shutter = ({ children, ...props }: ShutterProps) => (
  <Button center width={144} height={144} {...props} style={props.disabled && styles.off}>
    <Round center width={144} height={144} color="surfaceDark" bcolor="white" style={styles.ring}>
      {children}
    </Round>
  </Button>
);
