import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { filter } from 'kovan-util/phone';
import { useRef } from 'react';
import { Box, type BoxProps } from './Box';
import { useInk, useOnDark } from './ground';
import { TextInput, type TextInputProps } from './input';

interface SearchFieldProps extends Omit<TextInputProps, 'style'>, Pick<BoxProps, 'style'> {
  /** `bg` where it stands on white. */
  fill?: Color;
}

const styles = createStyle({
  field: { height: 88, paddingLeft: 28, paddingRight: 20 },
  pill: { position: 'absolute', top: 4, bottom: 4, left: 0, right: 0, borderRadius: 40 },
  // A browser draws an input that has no position under the pill.
  input: { position: 'relative' },
});

/** A mobile number as it is shown or copied: in groups, perhaps with China's code, and between marks that nobody sees. */
const mobile = /^[\s\u202a-\u202e]*(\+86)?[\s-]*1[3-9]([\s-]*\d){9}[\s\u202a-\u202e]*$/;

/** Searches while it is typed in: `onChange` sets the question of a list. Of a mobile number it gets the digits. */
export function SearchField(props: SearchFieldProps) {
  const { fill, placeholder = '搜索', style, defaultValue, onChange, ...input } = props;
  const ink = useInk();
  const number = useRef('');
  const usual = useOnDark() ? 'raisedDark' : 'white';
  return (
    <Box row centerV style={[styles.field, style]}>
      <Box color={fill ?? usual} style={styles.pill} />
      <Icons name="search" size={40} color={ink.text2} style={styles.mr16} />
      <TextInput
        clearable="always"
        role="searchbox"
        returnKeyType="search"
        autoCorrect={false}
        fontSize={28}
        placeholder={placeholder}
        placeholderTextColor={ink.text2}
        {...input}
        // The owner has only the digits of what was typed.
        defaultValue={defaultValue === filter(number.current) ? number.current : defaultValue}
        onChange={(text) => {
          const isMobile = mobile.test(text);
          if (isMobile) number.current = text;
          onChange?.(isMobile ? filter(text) : text);
        }}
        style={styles.input}
      />
    </Box>
  );
}
