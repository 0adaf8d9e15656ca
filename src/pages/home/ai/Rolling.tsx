import { Column } from 'kovan-component/layout';
import { durations, glide, lessMotion } from 'kovan-component/motion';
import { getSize } from 'kovan-style/style';
import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';

/** Design units a second. */
const speed = 30;

/** Shows its items one after the other, upwards. After two rounds it rests at the first. */
export function Rolling({ height, items }: { height: number; items: ReactNode[] }) {
  const [place] = useState(() => new Animated.Value(0));
  const count = items.length;

  useEffect(() => {
    place.setValue(0);
    if (count < 2 || lessMotion()) return;
    // Each stands still for most of its time, so that it can be read.
    const pause = (1000 * height) / speed - durations.sheet;
    const round = () => [
      ...Array.from({ length: count }, (_, index) => [
        Animated.delay(pause),
        glide(place, -getSize(height) * (index + 1), durations.sheet),
      ]).flat(),
      glide(place, 0, 0),
    ];
    const run = Animated.sequence([...round(), ...round()]);
    run.start();
    return () => run.stop();
  }, [count, height, place]);

  return (
    <Column flex height={height} overflow="hidden">
      <Animated.View style={{ transform: [{ translateY: place }] }}>
        {[...items, items[0]].map((item, index) => (
          <Column key={index} centerV height={height} aria-hidden={index === count}>
            {item}
          </Column>
        ))}
      </Animated.View>
    </Column>
  );
}
