import type { Color } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { type ComponentType, isValidElement } from 'react';
import { readable, useInk } from './ground';
import type { ItemProps } from './item';
import { Text } from './text';

export interface FigureProps extends ItemProps {
  /** Shown where no `label` is given. */
  title?: string;
  cardTitle?: Color;
  height?: number;
}

/** Rows that show a title and a large figure; `family` is the font of both. */
export function figureRows(Item: ComponentType<ItemProps>, family?: string) {
  return {
    Item: ({ label, title, cardTitle = 'text2', value, height = 128, style, ...props }: FigureProps) => {
      const ink = useInk(props.color);
      return (
        <Item
          labelCustom
          full
          divide
          {...props}
          label={
            label || (
              <Text size={28} color={readable(cardTitle, ink)} family={family}>
                {title}
              </Text>
            )
          }
          value={
            isValidElement(value) ? (
              value
            ) : (
              <Text size={36} color={ink.text} family={family}>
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
