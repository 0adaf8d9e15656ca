import { Text, type TextStyle } from 'react-native';

const inOneLine = { whiteSpace: 'nowrap' } as TextStyle;

/**
 * Keeps a name on one line. Unlike on phones, no invisible characters are added, because text in a browser is
 * also searched and copied.
 */
export const whole = (name: string, index: number) => (
  <Text key={index} style={inOneLine}>
    {name}
  </Text>
);
