import { Box } from 'kovan-component/Box';
import { IconButton } from 'kovan-component/IconButton';
import { TextButton, type TextButtonProps } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { pages } from './container';

export interface NavBarProps {
  title?: string;
  renderTitleView?: () => ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  backgroundColor?: Color;
  style?: StyleProp<ViewStyle>;
  leftHidden?: boolean;
  /** Where the way back leads, for readers. */
  leftTitle?: string;
  leftOnPress?: () => unknown;
  renderLeftView?: () => ReactNode;
  rightHidden?: boolean;
  rightTitle?: string;
  rightDisabled?: boolean;
  rightOnPress?: () => unknown;
  renderRightView?: () => ReactNode;
}

const own = createStyle({
  bar: { borderBottomWidth: 2 },
  // Equal sides keep the title in the middle.
  side: { flexGrow: 1, flexShrink: 0, flexBasis: 0, minWidth: 88 },
  title: { flexShrink: 1 },
  word: { paddingHorizontal: 24 },
});

/** A word at a side of the bar. */
export const BarButton = ({ text, ...props }: TextButtonProps & { text: string }) => (
  <TextButton size={30} color="success" {...props} style={own.word}>
    {text}
  </TextButton>
);

/** The bar of a page that the chats open on a stack of their own. */
export function NavBar({ backgroundColor = 'white', title, leftTitle = '返回', ...props }: NavBarProps) {
  const { top } = useSafeAreaInsets();
  const { renderTitleView, renderLeftView, renderRightView, rightTitle } = props;
  const back = () => (
    <IconButton
      name="arrow_left"
      size={36}
      accessibilityLabel={leftTitle}
      onPress={props.leftOnPress ?? pages.pop}
    />
  );
  const right = () =>
    rightTitle && <BarButton text={rightTitle} disabled={props.rightDisabled} onPress={props.rightOnPress} />;
  return (
    <Box color={backgroundColor} bcolor="underline" style={[own.bar, { paddingTop: top }, props.style]}>
      <Box row centerV height={88}>
        <Box left style={own.side}>
          {!props.leftHidden && (renderLeftView ?? back)()}
        </Box>
        {renderTitleView?.() ?? (
          <Text
            role="heading"
            bold
            size={36}
            color="black"
            numberOfLines={1}
            style={[own.title, props.titleStyle]}
          >
            {title}
          </Text>
        )}
        <Box right style={own.side}>
          {!props.rightHidden && (renderRightView ?? right)()}
        </Box>
      </Box>
    </Box>
  );
}
