import { colors } from 'kovan-style/colors';
import { useWindowDimensions, View, type ViewProps } from 'react-native';

/** Inside the edge, where no box cuts it off. Inputs show the focus by their cursor and line. */
const keyboardFocus = `:focus-visible { outline: 2px solid ${colors.blue}; outline-offset: -2px }`;

/** A browser has its own gestures; the phone's would double the first bundle. */
export function Root({ style, children }: ViewProps) {
  // A phone's browser lays its keyboard over the page. The app ends above it, and so does a bottom bar.
  const { height } = useWindowDimensions();
  return (
    <View role="main" style={[style, { maxHeight: height }]}>
      <style>{keyboardFocus}</style>
      {children}
    </View>
  );
}
