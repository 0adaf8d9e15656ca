import { Icon } from 'kovan-icon/Icon';
import { Illustration } from 'kovan-icon/Illustration';
import type { RouteWithoutParams } from 'kovan-state/routes';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { MainButton } from './ActionButton';
import { Center, Column, Container } from './layout';
import { readableColor, usePalette } from './palette';
import type { PressProps } from './press';
import { StateLayout } from './states';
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
  /** Lines with a size and colour of their own, instead of `text`. */
  textArr?: Line[];
  textColor?: Color;
  textSize?: number;
  showIcon?: boolean;
  icon?: string;
  showButton?: boolean;
  buttonText?: string;
  tapButton?: () => unknown;
  /** Replaces the button. Shown even without `showButton`. */
  button?: ReactNode;
  /** A tap anywhere on the message opens the route `to`, by default the home screen. */
  tapable?: boolean;
  navigation?: PressProps['navigation'];
  to?: RouteWithoutParams;
}

function linesOf({ text, textArr, textColor, textSize }: TipProps): Line[] {
  if (textArr) return textArr;
  if (Array.isArray(text)) return text.map((line) => ({ text: line, color: textColor }));
  return [{ text: text || '没有订单，去首页订场吧', size: textSize, color: textColor }];
}

const robots = ['home_robot', 'ai_143'];

/** A message for an empty page, with many options. Most screens use `Empty` from `states.tsx` instead. */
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
  const palette = usePalette();
  const picture = icon && !robots.includes(icon) ? <Icon name={icon} /> : <Illustration name="empty" />;
  const usualButton = showButton && (
    <MainButton width={320} height={88} onPress={tapButton}>
      {buttonText || '联系我们'}
    </MainButton>
  );
  return (
    <Container full style={sheet.area} {...(tapable && { navigation, to })}>
      <StateLayout picture={showIcon && picture} action={button ?? usualButton}>
        {linesOf(props).map(({ text, size = 28, color = palette.text2 }, index) => (
          <Text key={index} center size={size} color={readableColor(color, palette)}>
            {text}
          </Text>
        ))}
      </StateLayout>
    </Container>
  );
};

export { TipNoData as EmptyView };

interface TipTextProps {
  text?: string;
  /** An element to show instead of `text`. A boolean has no effect. */
  custom?: ReactNode;
  /** Height of the gap above the text. */
  height?: number;
  color?: Color;
  size?: number;
  children?: ReactNode;
}

/** A line of text below a gap. */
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
    <Text bold size={size} color={readableColor(color, usePalette())}>
      {typeof custom === 'boolean' ? text : (custom ?? text)}
    </Text>
    {children}
  </Center>
);
export { TipText as TipBill };
