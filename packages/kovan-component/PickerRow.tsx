import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import type { ItemProps } from './item';
import { CustomItem } from './item';
import { ItemBase, type ItemBaseProps } from './itemInput';
import { usePalette } from './palette';
import { Text } from './text';

export interface PickerRowProps extends ItemProps {
  label: string;
  /** Text of the selected value. */
  value?: string | null;
  placeholder?: string;
}

/** A row whose value is selected in a picker, which `onPress` opens. */
export function PickerRow({ value, placeholder = '请选择', ...row }: PickerRowProps) {
  const palette = usePalette(row.color);
  return (
    <CustomItem
      {...row}
      value={
        <Text
          right
          size={32}
          color={value ? palette.text : palette.text2}
          numberOfLines={2}
          style={{ flexShrink: 1 }}
        >
          {value || placeholder}
        </Text>
      }
    />
  );
}

/** Like `PickerRow`, but lines up with `ItemInput`s. Read-only without `onPress`. */
export function PickerField({
  value,
  placeholder = '请选择',
  ...row
}: Omit<ItemBaseProps, 'children'> & Pick<PickerRowProps, 'value' | 'placeholder'>) {
  const palette = usePalette();
  return (
    <ItemBase {...row}>
      <Text size={32} color={value ? palette.text : palette.text2} style={[styles.flex, styles.ptb16]}>
        {value || placeholder}
      </Text>
      {row.onPress && <Icons name="arrow_right" size={28} color="hint" />}
    </ItemBase>
  );
}
