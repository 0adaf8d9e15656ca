import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

/** The browser runs these by itself, also while the app is busy. */
function loop(milliseconds: number, keyframes: object) {
  const { looping } = StyleSheet.create({
    looping: {
      animationKeyframes: [keyframes],
      animationDuration: `${milliseconds}ms`,
      animationTimingFunction: 'linear',
      animationIterationCount: 'infinite',
    } as ViewStyle,
  });
  return ({ style, ...props }: ViewProps) => <View {...props} style={[style, looping]} />;
}

export const Turning = loop(800, {
  '0%': { transform: 'rotate(0deg)' },
  '100%': { transform: 'rotate(360deg)' },
});

export const Breathing = loop(1200, { '50%': { opacity: 0.5 } });
