import { Icon } from 'kovan-icon/Icon';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import type { ComponentType, ReactNode } from 'react';
import { Button } from './Box';
import { Center, Column, Container } from './layout';
import type { PressProps } from './press';
import { Text } from './text';

const sheet = createStyle({
  area: { height: '100%', minWidth: 600 },
  content: { minHeight: 490 },
});

interface Line {
  text: string;
  size?: number;
  color?: Color;
}

export interface TipProps {
  /** One line, or several. */
  text?: string | string[];
  /** Lines with a look of their own, in place of `text`. */
  textArr?: Line[];
  textColor?: Color;
  textSize?: number;
  showIcon?: boolean;
  icon?: string;
  showButton?: boolean;
  buttonText?: string;
  tapButton?: () => unknown;
  /** Stands in place of the button, also where none would be shown. */
  button?: ReactNode;
  /** A press opens the route `to`, the home page unless said otherwise. */
  tapable?: boolean;
  navigation?: PressProps['navigation'];
  to?: string;
}

function linesOf({ text, textArr, textColor = 'white80', textSize }: TipProps): Line[] {
  if (textArr) return textArr;
  if (Array.isArray(text)) return text.map((line) => ({ text: line, size: 28, color: textColor }));
  return [{ text: text || '没有订单，去首页订场吧', size: textSize || 28, color: textColor }];
}

/** What stands where a list is empty or still loads, drawn with the icons of a set. */
export const tip = (IconSet: ComponentType<{ name: string }>) => (props: TipProps) => {
  const {
    showIcon,
    icon,
    showButton,
    buttonText,
    tapButton,
    button,
    tapable,
    navigation,
    to = 'Home',
  } = props;
  return (
    <Column full style={sheet.area}>
      <Container flex top {...(tapable && { navigation, to })}>
        <Center flex style={sheet.content}>
          {showIcon && <IconSet name={icon || 'home_robot'} />}
          {linesOf(props).map(({ text, ...look }, index) => (
            <Text key={index} {...look} align="center" style={sheet.mt32}>
              {text}
            </Text>
          ))}
          {button ??
            (showButton && (
              <Button
                center
                width={278}
                height={72}
                borderRadius={8}
                color="brand"
                style={sheet.mt36}
                onPress={tapButton}
              >
                <Text size={36} color="white">
                  {buttonText || '联系我们'}
                </Text>
              </Button>
            ))}
        </Center>
      </Container>
    </Column>
  );
};

export const TipNoData = tip(Icon);

interface TipTextProps {
  text?: string;
  /** Of the gap above the text. */
  height?: number;
  color?: Color;
  size?: number;
  children?: ReactNode;
}

/** One line under a gap. */
export const TipText = ({
  text = '暂无订单',
  height = 356,
  color = 'rgba(220,220,220,1)',
  size = 36,
  children,
}: TipTextProps) => (
  <Center>
    <Column height={height} />
    <Text bold size={size} color={color}>
      {text}
    </Text>
    {children}
  </Center>
);
export { TipText as TipBill };
