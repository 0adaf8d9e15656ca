import { useEffect, useState } from 'react';
import { Animated, Easing, type ViewProps } from 'react-native';

function loop(duration: number, styleAt: (progress: Animated.Value) => object) {
  return ({ style, ...props }: ViewProps) => {
    const [progress] = useState(() => new Animated.Value(0));
    useEffect(() => {
      const settings = { toValue: 1, duration, easing: Easing.linear, isInteraction: false };
      const run = Animated.loop(Animated.timing(progress, { ...settings, useNativeDriver: true }));
      run.start();
      return () => run.stop();
    }, [progress]);
    return <Animated.View {...props} style={[style, styleAt(progress)]} />;
  };
}

export const Turning = loop(800, (progress) => ({
  transform: [{ rotate: progress.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] }) }],
}));

export const Breathing = loop(1200, (progress) => ({
  opacity: progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 0.5, 1] }),
}));
