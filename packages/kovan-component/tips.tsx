import { Art } from 'kovan-icon/Art';
import { Icon } from 'kovan-icon/Icon';
import type { PlainRoute } from 'kovan-state/routes';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { MainButton } from './ActionButton';
import { readable, useInk } from './ground';
import { Center, Column, Container } from './layout';
import type { PressProps } from './press';
import { Blank } from './states';
import { Text } from './text';

const sheet = createStyle({
  area: { height: '100%', minWidth: 600 },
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
  to?: PlainRoute;
}

function linesOf({ text, textArr, textColor, textSize }: TipProps): Line[] {
  if (textArr) return textArr;
  if (Array.isArray(text)) return text.map((line) => ({ text: line, color: textColor }));
  return [{ text: text || '没有订单，去首页订场吧', size: textSize, color: textColor }];
}

const robots = ['home_robot', 'ai_143'];

/** What stands where there is nothing, with whatever it needs to say. Most screens take `Empty` (`states.tsx`). */
export const TipNoData = (props: TipProps) => {
  const {
    showIcon,
    icon,
    showButton,
    buttonText,
    tapButton,
    button,
    tapable,
    navigation,
    to = 'HomeTab',
  } = props;
  const ink = useInk();
  const picture = icon && !robots.includes(icon) ? <Icon name={icon} /> : <Art name="empty" />;
  const usualButton = showButton && (
    <MainButton width={320} height={88} onPress={tapButton}>
      {buttonText || '联系我们'}
    </MainButton>
  );
  return (
    <Container full style={sheet.area} {...(tapable && { navigation, to })}>
      <Blank picture={showIcon && picture} action={button ?? usualButton}>
        {linesOf(props).map(({ text, size = 28, color = ink.text2 }, index) => (
          <Text key={index} center size={size} color={readable(color, ink)}>
            {text}
          </Text>
        ))}
      </Blank>
    </Container>
  );
};

export { TipNoData as EmptyView };

interface TipTextProps {
  text?: string;
  /** An element in place of the text; a plain yes only says that `text` is the screen's own. */
  custom?: ReactNode;
  /** Of the gap above the text. */
  height?: number;
  color?: Color;
  size?: number;
  children?: ReactNode;
}

/** One line under a gap. */
export const TipText = ({
  text = '暂无订单',
  custom,
  height = 356,
  color = 'text2',
  size = 36,
  children,
}: TipTextProps) => (
  <Center>
    <Column height={height} />
    <Text bold size={size} color={readable(color, useInk())}>
      {typeof custom === 'boolean' ? text : (custom ?? text)}
    </Text>
    {children}
  </Center>
);
export { TipText as TipBill };
