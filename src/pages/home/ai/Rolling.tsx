import { Column } from 'kovan-component/layout';
import { animateTo, durations, prefersReducedMotion } from 'kovan-component/motion';
import { getSize } from 'kovan-style/style';
import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';

/** Average speed, including the pauses, in design units per second. */
const speed = 30;

/** Scrolls its items upwards, one at a time. Stops at the first item after two rounds. */
export function Rolling({ height, items }: { height: number; items: ReactNode[] }) {
  const [offset] = useState(() => new Animated.Value(0));
  const count = items.length;

  useEffect(() => {
    offset.setValue(0);
    if (count < 2 || prefersReducedMotion()) return;
    // Each item stays still most of the time, so that it can be read.
    const pause = (1000 * height) / speed - durations.sheet;
    const round = () => [
      ...Array.from({ length: count }, (_, index) => [
        Animated.delay(pause),
        animateTo(offset, -getSize(height) * (index + 1), durations.sheet),
      ]).flat(),
      animateTo(offset, 0, 0),
    ];
    const run = Animated.sequence([...round(), ...round()]);
    run.start();
    return () => run.stop();
  }, [count, height, offset]);

  return (
    <Column flex height={height} overflow="hidden">
      <Animated.View style={{ transform: [{ translateY: offset }] }}>
        {[...items, items[0]].map((item, index) => (
          <Column key={index} centerV height={height} aria-hidden={index === count}>
            {item}
          </Column>
        ))}
      </Animated.View>
    </Column>
  );
}
