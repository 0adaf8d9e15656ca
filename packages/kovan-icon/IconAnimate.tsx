import { useEffect, useState } from 'react';
import { type GlyphName, Icons, type IconsProps } from './Icons';

export interface IconAnimateProps extends Omit<IconsProps, 'name'> {
  names?: GlyphName[];
  animated?: boolean;
  /** Milliseconds between two frames. */
  rate?: number;
  /** Index of the first frame. The animation also returns to it whenever the parent re-renders. */
  selected?: number;
}

export function IconAnimate(props: IconAnimateProps) {
  const { names = [], animated = true, rate = 50, selected = 0, ...iconProps } = props;
  const [index, setIndex] = useState(selected);
  const frames = names.length;

  useEffect(() => setIndex(props.selected ?? 0), [props]);
  useEffect(() => {
    if (!animated || frames < 2) return;
    const timer = setInterval(() => setIndex((shown) => (shown + 1) % frames), rate);
    return () => clearInterval(timer);
  }, [animated, frames, rate]);

  return <Icons {...iconProps} name={names[index] ?? names[0]!} />;
}
