import type { View } from 'react-native';

export interface Rect {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** Resolves to the view's rectangle in the window, or to an empty one if there is no view. */
export const measure = (view?: View | null) =>
  new Promise<Rect>((resolve) => {
    if (view) view.measureInWindow((left, top, width, height) => resolve({ left, top, width, height }));
    else resolve({ left: 0, top: 0, width: 0, height: 0 });
  });

/**
 * Returns a function that converts a rectangle in the window to one relative to `frame`, in screen units.
 * `width` is the frame's width in those units; the window may show the frame larger or smaller.
 */
export function relativeTo(frame: Rect, width: number) {
  const scale = frame.width / width || 1;
  return (rect: Rect): Rect => ({
    left: Math.round((rect.left - frame.left) / scale),
    top: Math.round((rect.top - frame.top) / scale),
    width: Math.round(rect.width / scale),
    height: Math.round(rect.height / scale),
  });
}
