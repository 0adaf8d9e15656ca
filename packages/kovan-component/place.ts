import type { View } from 'react-native';

export interface Place {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** In the window. Of no view it is empty. */
export const measure = (view?: View | null) =>
  new Promise<Place>((resolve) => {
    if (view) view.measureInWindow((left, top, width, height) => resolve({ left, top, width, height }));
    else resolve({ left: 0, top: 0, width: 0, height: 0 });
  });

/**
 * Turns places of the window into those in a frame, in screen units from its corner. The window may show the frame,
 * which is `width` units wide, larger or smaller.
 */
export function within(frame: Place, width: number) {
  const scale = frame.width / width || 1;
  return (place: Place): Place => ({
    left: Math.round((place.left - frame.left) / scale),
    top: Math.round((place.top - frame.top) / scale),
    width: Math.round(place.width / scale),
    height: Math.round(place.height / scale),
  });
}
