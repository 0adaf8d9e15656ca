import { Animated, ScrollView, type ScrollViewProps } from 'react-native';

/** The scrollable body of a page. Dragging closes the keyboard; tapping a button doesn't. */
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
