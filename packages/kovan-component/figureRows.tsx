import type { Color } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { type ComponentType, isValidElement } from 'react';
import type { ItemProps } from './item';
import { readableColor, usePalette } from './palette';
import { Text } from './text';

export interface FigureProps extends ItemProps {
  /** Shown if there is no `label`. */
  title?: string;
  cardTitle?: Color;
  height?: number;
}

/**
 * Creates two row components from `Item`. The new `Item` shows a title and a large value, both in the font
 * `family`. `CustomItem` is a plain row without an arrow.
 */
export function figureRows(Item: ComponentType<ItemProps>, family?: string) {
  return {
    Item: ({ label, title, cardTitle = 'text2', value, height = 128, style, ...props }: FigureProps) => {
      const palette = usePalette(props.color);
      return (
        <Item
          labelCustom
          full
          divide
          {...props}
          label={
            label || (
              <Text size={28} color={readableColor(cardTitle, palette)} family={family}>
                {title}
              </Text>
            )
          }
          value={
            isValidElement(value) ? (
              value
            ) : (
              <Text size={36} color={palette.text} family={family}>
                {value}
              </Text>
            )
          }
          style={[{ height: getSize(height) }, style]}
        />
      );
    },
    CustomItem: ({ height = 104, style, ...props }: FigureProps) => (
      <Item
        labelCustom
        full
        divide
        showNext={false}
        {...props}
        style={[{ height: getSize(height) }, style]}
      />
    ),
  };
}
