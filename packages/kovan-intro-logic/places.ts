import { hasModal } from 'kovan-component/overlay';
import { measure, type Rect, relativeTo } from 'kovan-component/rect';
import { rootStore } from 'kovan-state/rootStore';
import { type RefObject, useEffect, useState } from 'react';
import type { View } from 'react-native';
import type { IntroManage } from './IntroManage';

const interval = 60;
/**
 * Number of consecutive checks that may fail to find a control before the tour ends. `toFind` applies until
 * the step's controls are found, `toFindAgain` after that.
 */
const maxMisses = { toFind: 40, toFindAgain: 5 };

const isVisible = ({ left, top, width, height }: Rect, frame: Rect) =>
  width > 0 && left < frame.width && top < frame.height && left + width > 0 && top + height > 0;

/**
 * Returns the positions of the step's controls. Waits until they have stopped moving, because a drawer may
 * still be sliding in. Updates the positions when the page scrolls, rotates or is resized. Interrupts the
 * tour if a control can't be seen, if another screen opens, or if a dialog opens before the step is shown.
 */
export function useControlPositions(
  overlay: RefObject<View | null>,
  width: number,
  manage: IntroManage,
): Rect[] | undefined {
  const [places, setPlaces] = useState<Rect[]>();
  useEffect(() => {
    const { nav } = rootStore;
    const screen = nav?.topRoute?.key;
    let [previous, misses, isShown] = ['', 0, false];
    const findControls = async () => {
      if ((!isShown && hasModal()) || nav?.topRoute?.key !== screen) return manage.interrupt();
      if (!manage.isStepReady) return;
      // Count this check as failed before measuring: on a phone, `measure` never resolves for a view that has
      // been removed.
      if (++misses > maxMisses[isShown ? 'toFindAgain' : 'toFind']) return manage.interrupt();
      const [frame, ...found] = await Promise.all(
        [overlay.current, ...manage.records.map(({ refTarget }) => refTarget)].map(measure),
      );
      const toOverlay = relativeTo(frame!, width);
      const all = found.map(toOverlay);
      if (!all.length || !all.every((place) => isVisible(place, toOverlay(frame!)))) return;
      misses = 0;
      const now = JSON.stringify(all);
      if (now === previous) {
        isShown = true;
        setPlaces((shown) => (JSON.stringify(shown) === now ? shown : all));
      }
      previous = now;
    };
    const timer = setInterval(findControls, interval);
    return () => clearInterval(timer);
  }, [width]);
  return places;
}

interface TipPlace {
  isBelow: boolean;
  /** Distance from the overlay's top edge if `isBelow`, otherwise from its bottom edge. */
  offset: number;
}

/**
 * Returns where to show a tip: above or below its control, wherever there is more room, unless `direction` is
 * set.
 */
export function tipPlace({ top, height }: Rect, whole: number, direction?: 'top' | 'bottom'): TipPlace {
  const centre = top + height / 2;
  const isBelow = direction ? direction === 'bottom' : whole - centre > centre;
  return { isBelow, offset: isBelow ? top + height : whole - top };
}
