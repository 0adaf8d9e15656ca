import type { StackNavigationOptions } from '@react-navigation/stack';
import { Box } from 'kovan-component/Box';
import { TextButton, type TextButtonProps } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { type TextStyle, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HiddenWhenCovered } from './HiddenWhenCovered';

const styles = createStyle({
  // Equal sides keep the title centred. A long title takes the space that they don't need.
  side: { flexGrow: 1, flexShrink: 0, flexBasis: 0, minWidth: 88 },
  title: { flexShrink: 1, maxWidth: 574 },
  narrow: { maxWidth: 390 },
});

/** Text button at the right of a header. */
export const HeaderAction = ({ style, ...props }: TextButtonProps) => (
  <TextButton size={30} {...props} style={[styles.plr32, style]} />
);

/** The header of every page: dark and 88 high, whatever the page's background. */
export function HeaderBar({ options }: { options: StackNavigationOptions }) {
  const { title = '', headerTitle, headerLeft, headerRight } = options;
  const { top } = useSafeAreaInsets();
  const right = headerRight?.({ canGoBack: true });
  const text = typeof headerTitle === 'string' ? headerTitle : title;
  return (
    <HiddenWhenCovered>
      <Box
        color={options.headerTransparent ? undefined : 'black'}
        style={{ paddingTop: top }}
        pointerEvents="box-none"
      >
        <Box row centerV height={88} pointerEvents="box-none">
          <Box left style={[styles.side, options.headerLeftContainerStyle as ViewStyle]}>
            {headerLeft?.({})}
          </Box>
          <View
            style={[
              styles.title,
              Boolean(right) && styles.narrow,
              options.headerTitleContainerStyle as ViewStyle,
            ]}
          >
            {typeof headerTitle === 'function' ? (
              headerTitle({ children: title })
            ) : (
              <Text
                role={text ? 'heading' : undefined}
                size={36}
                bold={600}
                numberOfLines={1}
                style={[options.headerTitleStyle as TextStyle, styles.cWhite]}
              >
                {text}
              </Text>
            )}
          </View>
          <Box right style={[styles.side, options.headerRightContainerStyle as ViewStyle]}>
            {right}
          </Box>
        </Box>
      </Box>
    </HiddenWhenCovered>
  );
}
