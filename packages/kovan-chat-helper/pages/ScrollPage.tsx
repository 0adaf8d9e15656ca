import { Animated, ScrollView, type ScrollViewProps } from 'react-native';

/** The body of a page that scrolls: a drag closes the keyboard, a tap doesn't. */
export function ScrollPage({ animated, ...props }: ScrollViewProps & { animated?: boolean }) {
  const View = animated ? Animated.ScrollView : ScrollView;
  return (
    <View
      scrollEventThrottle={16}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      {...props}
    />
  );
}
