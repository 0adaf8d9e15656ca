import { colors } from 'kovan-style/colors';
import { useEffect } from 'react';
import { useWindowDimensions, View, type ViewProps } from 'react-native';
import { hasOpenEdits } from '@/stores/openEdits';

/** Inside the edge, where no box cuts it off. Inputs show the focus by their cursor and line. */
const keyboardFocus = `:focus-visible { outline: 2px solid ${colors.blue}; outline-offset: -2px }`;

/**
 * A reload and a closed tab lose what was typed, as the way back does. The browser asks in its own words. Older ones go
 * by the answer: they don't heed `preventDefault` here.
 */
const askToStay = () => hasOpenEdits() || undefined;

/** A browser has its own gestures; the phone's would double the first bundle. */
export function Root({ style, children }: ViewProps) {
  // A phone's browser lays its keyboard over the page. The app ends above it, and so does a bottom bar.
  const { height } = useWindowDimensions();
  useEffect(() => {
    window.onbeforeunload = askToStay;
  }, []);
  return (
    <View role="main" style={[style, { maxHeight: height }]}>
      <style>{keyboardFocus}</style>
      {children}
    </View>
  );
}
