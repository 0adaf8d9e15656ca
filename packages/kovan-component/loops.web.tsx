import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { LoopProps } from './loopProps';

/** Uses CSS animations, which keep running while the app is busy. */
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

export const RotatingView = loop(800, {
  '0%': { transform: 'rotate(0deg)' },
  '100%': { transform: 'rotate(360deg)' },
});

export const PulsingView = loop(1200, { '50%': { opacity: 0.5 } });

/** Grows and fades out, in a loop. */
export const RippleView = loop(3000, {
  '0%': { transform: 'scale(1)', opacity: 1 },
  '100%': { transform: 'scale(1.625)', opacity: 0 },
});
