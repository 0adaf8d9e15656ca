import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { LoopProps } from './loopProps';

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
  return ({ style, phase = 0, ...props }: LoopProps) => {
    const begun = { animationDelay: `${-phase * milliseconds}ms` } as ViewStyle;
    return <View {...props} style={[style, looping, begun]} />;
  };
}

export const Turning = loop(800, {
  '0%': { transform: 'rotate(0deg)' },
  '100%': { transform: 'rotate(360deg)' },
});

export const Breathing = loop(1200, { '50%': { opacity: 0.5 } });

/** Grows out of its place and fades. */
export const Swelling = loop(3000, {
  '0%': { transform: 'scale(1)', opacity: 1 },
  '100%': { transform: 'scale(1.625)', opacity: 0 },
});
