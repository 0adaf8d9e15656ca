import { Text, type TextStyle } from 'react-native';

const inOneLine = { whiteSpace: 'nowrap' } as TextStyle;

/** Not by letters between, as on a phone: here a text is also searched and copied. */
export const whole = (name: string, place: number) => (
  <Text key={place} style={inOneLine}>
    {name}
  </Text>
);
