import { TextInput, type TextInputProps } from 'kovan-component/input';
import { Row } from 'kovan-component/layout';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';

interface FieldProps extends TextInputProps {
  /** Stands behind the input. */
  suffix?: ReactNode;
}

/** An input on a dark card. */
export const Field = ({ suffix, ...props }: FieldProps) => (
  <Row full height={96} centerV bcolor="rgba(220,220,220,0.3)" style={styles.bwb1}>
    <TextInput color="white" placeholderTextColor="rgba(220,220,220,0.5)" fontSize={32} {...props} />
    {suffix}
  </Row>
);
