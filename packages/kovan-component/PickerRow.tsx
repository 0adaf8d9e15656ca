import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import { useInk } from './ground';
import type { ItemProps } from './item';
import { CustomItem } from './item';
import { ItemBase, type ItemBaseProps } from './itemInput';
import { Text } from './text';

export interface PickerRowProps extends ItemProps {
  label: string;
  /** What was chosen, as it is read. */
  value?: string | null;
  placeholder?: string;
}

/** A field whose value comes from a picker, which `onPress` opens. What is chosen is darker than what is asked for. */
export function PickerRow({ value, placeholder = '请选择', ...row }: PickerRowProps) {
  const ink = useInk(row.color);
  return (
    <CustomItem
      {...row}
      value={
        <Text
          right
          size={32}
          color={value ? ink.text : ink.text2}
          numberOfLines={2}
          style={{ flexShrink: 1 }}
        >
          {value || placeholder}
        </Text>
      }
    />
  );
}

/** The same among `ItemInput`s: its value stands in their column. Without `onPress` it is only read. */
export function PickerField({
  value,
  placeholder = '请选择',
  ...row
}: Omit<ItemBaseProps, 'children'> & Pick<PickerRowProps, 'value' | 'placeholder'>) {
  const ink = useInk();
  return (
    <ItemBase {...row}>
      <Text size={32} color={value ? ink.text : ink.text2} style={[styles.flex, styles.ptb16]}>
        {value || placeholder}
      </Text>
      {row.onPress && <Icons name="arrow_right" size={28} color="hint" />}
    </ItemBase>
  );
}
