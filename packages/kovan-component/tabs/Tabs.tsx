import { type Color, colors } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import { Fragment, type ReactNode } from 'react';
import { Animated, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { Badge } from '../Badge';
import { Box, type BoxProps, Button } from '../Box';
import { useInk } from '../ground';
import { Text } from '../text';

export interface TabsProps extends Pick<BoxProps, 'style' | 'spread'> {
  /** `badge` is a count, or yes for a dot; `after` stands behind the label. */
  tabs: readonly (string | { label: string; badge?: number | boolean; after?: ReactNode })[];
  index: number;
  onChange: (index: number) => unknown;
  underline?: boolean;
  /** Where the pages stand: the underline of `spread` tabs moves with them. */
  scrollValue?: Animated.Value;
  tabStyle?: BoxProps['style'];
  textStyle?: StyleProp<TextStyle>;
  /** Of the open tab's label, in place of `textStyle`. */
  activeTextStyle?: StyleProp<TextStyle>;
  // Kept for callers with tabs of another look.
  /** What the underline moves over. */
  underLineWidth?: number;
  activeTextColor?: Color;
  inactiveTextColor?: Color;
  /** Draws one tab in place of the usual button. */
  renderTab?: (label: string, index: number, isOpen: boolean, onChange: TabsProps['onChange']) => ReactNode;
  activeTabStyle?: BoxProps['style'];
  underlineStyle?: StyleProp<ViewStyle>;
}

const styles = createStyle({
  bar: { paddingHorizontal: 4 },
  tab: { height: 88, minWidth: 88, paddingHorizontal: 28, gap: 12 },
  line: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 6, backgroundColor: colors.brand },
});

/** Titles from the page's left edge on, or `spread` over its width. With pages to swipe: `switchTab`. */
export function Tabs(props: TabsProps) {
  const { tabs, index, onChange, spread, style, underline = true, tabStyle, textStyle } = props;
  const { activeTextStyle = textStyle, renderTab, scrollValue, underLineWidth = 742 } = props;
  const ink = useInk();
  const { activeTextColor = ink.text, inactiveTextColor = ink.text2 } = props;
  const way = scrollValue && {
    transform: [
      {
        translateX: Animated.multiply(
          Animated.subtract(scrollValue, index),
          getSize(underLineWidth / tabs.length),
        ),
      },
    ],
  };
  return (
    <Box row accessibilityRole="tablist" style={[styles.bar, style]}>
      {tabs.map((tab, at) => {
        const { label, badge, after } =
          typeof tab === 'string' ? { label: tab, badge: false, after: null } : tab;
        const isOpen = at === index;
        if (renderTab) return <Fragment key={at}>{renderTab(label, at, isOpen, onChange)}</Fragment>;
        return (
          <Button
            key={at}
            row
            center
            flex={spread}
            accessibilityRole="tab"
            aria-selected={isOpen}
            style={[styles.tab, spread && styles.bar, tabStyle, isOpen && props.activeTabStyle]}
            onPress={() => onChange(at)}
          >
            <Box centerV height={88}>
              <Text
                size={isOpen ? 36 : 32}
                bold={isOpen}
                color={isOpen ? activeTextColor : inactiveTextColor}
                numberOfLines={1}
                style={isOpen ? activeTextStyle : textStyle}
              >
                {label}
              </Text>
              {isOpen && underline && <Animated.View style={[styles.line, props.underlineStyle, way]} />}
            </Box>
            {after}
            {badge ? <Badge count={badge === true ? undefined : badge} /> : null}
          </Button>
        );
      })}
    </Box>
  );
}
