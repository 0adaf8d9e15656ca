import { type Color, colors } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import { Fragment, type ReactNode } from 'react';
import { Animated, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { Badge } from '../Badge';
import { Box, type BoxProps, Button } from '../Box';
import { usePalette } from '../palette';
import { Text } from '../text';

export interface TabsProps extends Pick<BoxProps, 'style' | 'spread'> {
  /** `badge` is a count, or true for a dot. `after` is shown after the label. */
  tabs: readonly (string | { label: string; badge?: number | boolean; after?: ReactNode })[];
  index: number;
  onChange: (index: number) => unknown;
  underline?: boolean;
  /** The pager's scroll position, which the underline of `spread` tabs follows. */
  scrollValue?: Animated.Value;
  tabStyle?: BoxProps['style'];
  textStyle?: StyleProp<TextStyle>;
  /** Style of the open tab's label, instead of `textStyle`. */
  activeTextStyle?: StyleProp<TextStyle>;
  // The props below are kept for callers whose tabs look different.
  /** Total width of the tabs, across which the underline moves. */
  underLineWidth?: number;
  activeTextColor?: Color;
  inactiveTextColor?: Color;
  /** Renders a tab instead of the default button. */
  renderTab?: (label: string, index: number, isOpen: boolean, onChange: TabsProps['onChange']) => ReactNode;
  activeTabStyle?: BoxProps['style'];
  underlineStyle?: StyleProp<ViewStyle>;
}

const styles = createStyle({
  bar: { paddingHorizontal: 4 },
  tab: { height: 88, minWidth: 88, paddingHorizontal: 28, gap: 12 },
  line: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 6, backgroundColor: colors.brand },
});

/**
 * A tab bar. The tabs start at the left edge, or fill the width if `spread` is set. For tabs with pages to
 * swipe, see `switchTab`.
 */
export function Tabs(props: TabsProps) {
  const { tabs, index, onChange, spread, style, underline = true, tabStyle, textStyle } = props;
  const { activeTextStyle = textStyle, renderTab, scrollValue, underLineWidth = 742 } = props;
  const palette = usePalette();
  const { activeTextColor = palette.text, inactiveTextColor = palette.text2 } = props;
  const underlineMotion = scrollValue && {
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
              {isOpen && underline && (
                <Animated.View style={[styles.line, props.underlineStyle, underlineMotion]} />
              )}
            </Box>
            {after}
            {badge ? <Badge count={badge === true ? undefined : badge} /> : null}
          </Button>
        );
      })}
    </Box>
  );
}
