import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { filter } from 'kovan-util/phone';
import { useRef } from 'react';
import { Box, type BoxProps } from './Box';
import { TextInput, type TextInputProps } from './input';
import { useOnDark, usePalette } from './palette';

interface SearchFieldProps extends Omit<TextInputProps, 'style'>, Pick<BoxProps, 'style'> {
  /** Background colour of the field. On a white page, use the colour `bg`. */
  fill?: Color;
}

const styles = createStyle({
  field: { height: 88, paddingLeft: 28, paddingRight: 20 },
  pill: { position: 'absolute', top: 4, bottom: 4, left: 0, right: 0, borderRadius: 40 },
  // Without a `position`, a browser draws the input beneath the pill.
  input: { position: 'relative' },
});

/**
 * Matches a mobile number as it is displayed or copied: possibly with +86, with separators between the
 * digits, and with invisible direction marks around it.
 */
const mobile = /^[\s\u202a-\u202e]*(\+86)?[\s-]*1[3-9]([\s-]*\d){9}[\s\u202a-\u202e]*$/;

/**
 * A search input. Calls `onChange` with the text as the user types. If the text is a mobile number,
 * `onChange` gets only its 11 digits, without separators or +86.
 */
export function SearchField(props: SearchFieldProps) {
  const { fill, placeholder = '搜索', style, defaultValue, onChange, ...input } = props;
  const palette = usePalette();
  const typedNumber = useRef('');
  const defaultFill = useOnDark() ? 'raisedDark' : 'white';
  return (
    <Box row centerV style={[styles.field, style]}>
      <Box color={fill ?? defaultFill} style={styles.pill} />
      <Icons name="search" size={40} color={palette.text2} style={styles.mr16} />
      <TextInput
        clearable="always"
        role="searchbox"
        returnKeyType="search"
        autoCorrect={false}
        fontSize={28}
        placeholder={placeholder}
        placeholderTextColor={palette.text2}
        {...input}
        // Keep showing the number as it was typed: the parent only has its digits.
        defaultValue={defaultValue === filter(typedNumber.current) ? typedNumber.current : defaultValue}
        onChange={(text) => {
          const isMobile = mobile.test(text);
          if (isMobile) typedNumber.current = text;
          onChange?.(isMobile ? filter(text) : text);
        }}
        style={styles.input}
      />
    </Box>
  );
}
