import { createStyle, getSize } from 'kovan-style/style';
import { Box, Button, type ButtonProps } from './Box';
import { Tick } from './marks';
import { usePalette } from './palette';
import { isText, Text } from './text';

export interface ChoiceProps extends ButtonProps {
  checked?: boolean;
  /** Whether several options of the group can be selected at once. */
  multiple?: boolean;
}

const styles = createStyle({
  touch: { minWidth: 88, maxWidth: '100%', paddingVertical: 8 },
  face: { minHeight: 72, borderWidth: 2, paddingHorizontal: 26, paddingVertical: 6 },
  narrow: { paddingHorizontal: 6 },
  // Drawn over the option, so that nothing moves when it is selected.
  edge: { position: 'absolute', inset: getSize(-2), borderWidth: 4 },
  corner: { borderBottomLeftRadius: 12, borderTopRightRadius: 4 },
  group: { columnGap: 20, rowGap: 4 },
});

/** One of a few options to choose from. The parent keeps track of the selection. */
export function Choice({ checked = false, multiple, children, style, ...props }: ChoiceProps) {
  const palette = usePalette();
  const { disabled } = props;
  const fill = checked ? palette.chosen : disabled ? undefined : palette.surface;
  return (
    <Button
      accessibilityRole={multiple ? 'checkbox' : 'radio'}
      aria-checked={checked}
      {...props}
      style={[styles.touch, style]}
    >
      <Box
        center
        borderRadius={12}
        color={fill}
        bcolor={palette.line}
        style={[styles.face, Boolean(props.width || props.flex) && styles.narrow]}
      >
        {isText(children) ? (
          <Text center size={28} bold={checked} color={disabled && !checked ? 'hint' : palette.text}>
            {children}
          </Text>
        ) : (
          children
        )}
        {checked && (
          <Box right borderRadius={12} bcolor="brand" style={styles.edge}>
            <Box center width={28} height={24} color="brand" style={styles.corner}>
              <Tick size={16} />
            </Box>
          </Box>
        )}
      </Box>
    </Button>
  );
}

interface ChoicesProps<Value> extends Pick<ButtonProps, 'style' | 'accessibilityLabel' | 'disabled'> {
  options: readonly { label: string; value: Value; disabled?: boolean }[];
  value?: Value;
  onChange: (value: Value) => unknown;
}

/** A row of options, only one of which can be selected. */
export const Choices = <Value,>({
  options,
  value,
  onChange,
  style,
  disabled,
  ...props
}: ChoicesProps<Value>) => (
  <Box row wrap role="radiogroup" {...props} style={[styles.group, style]}>
    {options.map((option) => (
      <Choice
        key={option.label}
        checked={option.value === value}
        disabled={disabled || option.disabled}
        onPress={() => onChange(option.value)}
      >
        {option.label}
      </Choice>
    ))}
  </Box>
);
