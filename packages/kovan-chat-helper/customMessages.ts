import { observable } from 'mobx';
import type { ReactNode } from 'react';
import type { ImMessage, MessageRowProps, Position, Renderer } from './types';

interface CustomRow extends MessageRowProps {
  currentMessage: ImMessage;
  position: Position;
  isLeft: boolean;
  isCenter: boolean;
}

export type CustomRenderer = (row: CustomRow) => ReactNode;

const newTable = () =>
  observable.map<string, { renderer: CustomRenderer; draw: Renderer }>({}, { deep: false });

const tables: Record<Position, ReturnType<typeof newTable>> = {
  left: newTable(),
  right: newTable(),
  center: newTable(),
};

/**
 * Registers a renderer for a message type in all rooms. `kind` has the form "type" or "type.subtype". A
 * room's own renderers take precedence. Kept for code outside this repository.
 */
export function addCustomMessage(
  kind: string,
  renderer: CustomRenderer,
  position: Position = 'left',
): CustomRenderer {
  const place = { position, isLeft: position === 'left', isCenter: position === 'center' };
  const draw: Renderer = (row) => renderer({ ...row, ...place, currentMessage: row.message });
  tables[position].set(kind, { renderer, draw });
  return renderer;
}

export function removeCustomMessage(kind: string, position: Position = 'left') {
  tables[position].delete(kind);
}

/** Returns the renderer registered for a message type, or `null`. */
export const getCustomMessageBy = (kind: string, position: Position = 'left'): CustomRenderer | null =>
  tables[position]?.get(kind)?.renderer ?? null;

/** Like `getCustomMessageBy`, but the renderer takes the props that rooms pass. */
export const customRendererOf = (kind: string, position: Position) => tables[position].get(kind)?.draw;

const adderTo =
  (...positions: Position[]) =>
  (kind: string, renderer: CustomRenderer) => {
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
