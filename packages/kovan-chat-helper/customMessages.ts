import { observable } from 'mobx';
import type { Position, Renderer } from './types';

const newTable = () => observable.map<string, Renderer>({}, { deep: false });

const tables: Record<Position, ReturnType<typeof newTable>> = {
  left: newTable(),
  right: newTable(),
  center: newTable(),
};

/** Callers outside add a kind, or "kind.sub-kind", for all rooms. What a room draws itself stays its own. */
export function addCustomMessage(kind: string, renderer: Renderer, position: Position = 'left'): Renderer {
  tables[position].set(kind, renderer);
  return renderer;
}

export function removeCustomMessage(kind: string, position: Position = 'left') {
  tables[position].delete(kind);
}

export const getCustomMessageBy = (kind: string, position: Position = 'left'): Renderer | null =>
  tables[position]?.get(kind) ?? null;

const adderTo =
  (...positions: Position[]) =>
  (kind: string, renderer: Renderer) => {
    for (const position of positions) addCustomMessage(kind, renderer, position);
  };
export const addLeftCustomMessage = adderTo('left');
export const addRightCustomMessage = adderTo('right');
export const addCenterCustomMessage = adderTo('center');
export const addLeftRightCustomMessage = adderTo('left', 'right');
export const addAllCustomMesssage = adderTo('center', 'left', 'right');

const removerFrom =
  (...positions: Position[]) =>
  (kind: string) => {
    for (const position of positions) removeCustomMessage(kind, position);
  };
export const removeLeftCustomMessage = removerFrom('left');
export const removeRightCustomMessage = removerFrom('right');
export const removeCenterCustomMessage = removerFrom('center');
export const removeAllCustomMessage = removerFrom('center', 'left', 'right');

export const getCenterCustomMessage = (kind: string) => getCustomMessageBy(kind, 'center');
export const getSideCustomMessage = (kind: string, side?: 'left' | 'right' | '') =>
  side
    ? getCustomMessageBy(kind, side)
    : (getCustomMessageBy(kind, 'left') ?? getCustomMessageBy(kind, 'right'));
export const getCustomMessage = (kind: string) => getSideCustomMessage(kind) ?? getCenterCustomMessage(kind);
