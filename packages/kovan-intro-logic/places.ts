import { hasModal } from 'kovan-component/overlay';
import { measure, type Place, within } from 'kovan-component/place';
import { rootStore } from 'kovan-state/rootStore';
import { type RefObject, useEffect, useState } from 'react';
import type { View } from 'react-native';
import type { IntroManage } from './IntroManage';

const interval = 60;
/** After so many looks a control that can't be found, or has been lost, is taken for gone. */
const patience = { toFind: 40, toFindAgain: 5 };

const isSeen = ({ left, top, width, height }: Place, frame: Place) =>
  width > 0 && left < frame.width && top < frame.height && left + width > 0 && top + height > 0;

/**
 * Where the controls lie once they rest: a drawer may still slide. They are followed from then on, whatever turns,
 * scrolls or resizes the page. The tour is cut when one of them can't be seen, and when a dialog or another screen was
 * quicker.
 */
export function usePlaces(
  overlay: RefObject<View | null>,
  width: number,
  manage: IntroManage,
): Place[] | undefined {
  const [places, setPlaces] = useState<Place[]>();
  useEffect(() => {
    const { nav } = rootStore;
    const screen = nav?.topRoute?.key;
    let [former, misses, isShown] = ['', 0, false];
    const look = async () => {
      if ((!isShown && hasModal()) || nav?.topRoute?.key !== screen) return manage.cut();
      if (!manage.isDue) return;
      // Counted before the answer: a phone says nothing of a view that has gone.
      if (++misses > patience[isShown ? 'toFindAgain' : 'toFind']) return manage.cut();
      const [frame, ...found] = await Promise.all(
        [overlay.current, ...manage.records.map(({ refTarget }) => refTarget)].map(measure),
      );
      const toOverlay = within(frame!, width);
      const all = found.map(toOverlay);
      if (!all.length || !all.every((place) => isSeen(place, toOverlay(frame!)))) return;
      misses = 0;
      const now = JSON.stringify(all);
      if (now === former) {
        isShown = true;
        setPlaces((shown) => (JSON.stringify(shown) === now ? shown : all));
      }
      former = now;
    };
    const timer = setInterval(look, interval);
    return () => clearInterval(timer);
  }, [width]);
  return places;
}

interface TipPlace {
  isBelow: boolean;
  /** From the upper edge where it stands below, else from the lower one. */
  offset: number;
}

/** A tip stands where there is more room: above or below what it speaks of. */
export function tipPlace({ top, height }: Place, whole: number, direction?: 'top' | 'bottom'): TipPlace {
  const centre = top + height / 2;
  const isBelow = direction ? direction === 'bottom' : whole - centre > centre;
  return { isBelow, offset: isBelow ? top + height : whole - top };
}
