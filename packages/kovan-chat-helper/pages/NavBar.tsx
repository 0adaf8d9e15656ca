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
  /** Title of the page that the back button leads to. Screen readers read it as the button's label. */
  leftTitle?: string;
  leftOnPress?: () => unknown;
  renderLeftView?: () => ReactNode;
  rightHidden?: boolean;
  rightTitle?: string;
  rightDisabled?: boolean;
  rightOnPress?: () => unknown;
  renderRightView?: () => ReactNode;
}

const styles = createStyle({
  bar: { borderBottomWidth: 2 },
  // Both sides have the same width, which keeps the title in the middle.
  side: { flexGrow: 1, flexShrink: 0, flexBasis: 0, minWidth: 88 },
  title: { flexShrink: 1 },
  word: { paddingHorizontal: 24 },
});

/** A text button at one end of the navigation bar. */
export const BarButton = ({ text, ...props }: TextButtonProps & { text: string }) => (
  <TextButton size={30} color="success" {...props} style={styles.word}>
    {text}
  </TextButton>
);

/** The navigation bar of a page on a `PageStack`. */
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
    <Box color={backgroundColor} bcolor="underline" style={[styles.bar, { paddingTop: top }, props.style]}>
      <Box row centerV height={88}>
        <Box left style={styles.side}>
          {!props.leftHidden && (renderLeftView ?? back)()}
        </Box>
        {renderTitleView?.() ?? (
          <Text
            role="heading"
            bold
            size={36}
            color="black"
            numberOfLines={1}
            style={[styles.title, props.titleStyle]}
          >
            {title}
          </Text>
        )}
        <Box right style={styles.side}>
          {!props.rightHidden && (renderRightView ?? right)()}
        </Box>
      </Box>
    </Box>
  );
}
