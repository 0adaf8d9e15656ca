import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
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
  tabStyle?: BoxProps['style'];
  textStyle?: StyleProp<TextStyle>;
  /** Of the open tab's label, in place of `textStyle`. */
  activeTextStyle?: StyleProp<TextStyle>;
}

const styles = createStyle({
  bar: { paddingHorizontal: 4 },
  tab: { height: 88, minWidth: 88, paddingHorizontal: 28, gap: 12 },
  line: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 6 },
});

/** Titles from the page's left edge on, or `spread` over its width. With pages to swipe: `switchTab`. */
export function Tabs(props: TabsProps) {
  const { tabs, index, onChange, spread, style, underline = true, tabStyle, textStyle } = props;
  const { activeTextStyle = textStyle } = props;
  const ink = useInk();
  return (
    <Box row accessibilityRole="tablist" style={[styles.bar, style]}>
      {tabs.map((tab, at) => {
        const { label, badge, after } =
          typeof tab === 'string' ? { label: tab, badge: false, after: null } : tab;
        const isOpen = at === index;
        return (
          <Button
            key={label}
            row
            center
            flex={spread}
            accessibilityRole="tab"
            aria-selected={isOpen}
            style={[styles.tab, spread && styles.bar, tabStyle]}
            onPress={() => onChange(at)}
          >
            <Box centerV height={88}>
              <Text
                size={isOpen ? 36 : 32}
                bold={isOpen}
                color={isOpen ? ink.text : ink.text2}
                numberOfLines={1}
                style={isOpen ? activeTextStyle : textStyle}
              >
                {label}
              </Text>
              {isOpen && underline && <Box color="brand" style={styles.line} />}
            </Box>
            {after}
            {badge ? <Badge count={badge === true ? undefined : badge} /> : null}
          </Button>
        );
      })}
    </Box>
  );
}
