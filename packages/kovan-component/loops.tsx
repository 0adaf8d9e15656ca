import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import type { LoopProps } from './loopProps';

function loop(duration: number, styleAt: (progress: Animated.AnimatedModulo<number>) => object) {
  return ({ style, phase = 0, ...props }: LoopProps) => {
    const [progress] = useState(() => new Animated.Value(0));
    useEffect(() => {
      const settings = { toValue: 1, duration, easing: Easing.linear, isInteraction: false };
      const run = Animated.loop(Animated.timing(progress, { ...settings, useNativeDriver: true }));
      run.start();
      return () => run.stop();
    }, [progress]);
    const position = Animated.modulo(Animated.add(progress, phase), 1);
    return <Animated.View {...props} style={[style, styleAt(position)]} />;
  };
}

export const RotatingView = loop(800, (progress) => ({
  transform: [{ rotate: progress.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] }) }],
}));

export const PulsingView = loop(1200, (progress) => ({
  opacity: progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 0.5, 1] }),
}));

/** Grows and fades out, in a loop. */
export const RippleView = loop(3000, (progress) => ({
  opacity: progress.interpolate({ inputRange: [0, 1], outputRange: [1, 0] }),
  transform: [{ scale: progress.interpolate({ inputRange: [0, 1], outputRange: [1, 1.625] }) }],
}));
