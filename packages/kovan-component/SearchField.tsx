import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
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

/** Searches while it is typed in: `onChange` sets the question of a list. */
export function SearchField({ fill, placeholder = '搜索', style, ...input }: SearchFieldProps) {
  const ink = useInk();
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
        style={styles.input}
      />
    </Box>
  );
}
