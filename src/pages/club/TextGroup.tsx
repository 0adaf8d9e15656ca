import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { Group } from '@/components/form/FormPage';

interface TextGroupProps {
  title: string;
  text?: string;
  /** Rows below the text. */
  children?: ReactNode;
}

/** A card with a title and a read-only text. */
export const TextGroup = ({ title, text, children }: TextGroupProps) => (
  <Group title={title}>
    <Text size={32} lineHeight={48} color="black" style={[styles.plr32, styles.ptb16]}>
      {text}
    </Text>
    {children}
  </Group>
);
