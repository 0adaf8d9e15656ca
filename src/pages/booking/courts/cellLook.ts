import { colors } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';
import type { GroundRecord } from '@/stores/venue/ground';
import { type CellCode, cellTexts } from './cells';
import { cellHeight, cellWidth, lineWidth } from './sizes';

export type OnBooked = (ground: GroundRecord, time: string) => void;

export interface CellProps {
  code: CellCode;
  isPast: boolean;
  ground: GroundRecord;
  time: string;
  onBooked: OnBooked;
}

export interface CellRowProps {
  top: number;
  left: number;
  children: ReactNode;
}

export const cellLabelOf = ({ ground, time, code }: CellProps) => `${ground.name} ${time} ${cellTexts[code]}`;

export const cellShape = {
  width: cellWidth,
  height: cellHeight,
  lineHeight: cellHeight - lineWidth,
  fontSize: getSize(24),
  textAlign: 'center',
} as const;

/**
 * The text colours of the cells. Past hours have a faded background, so their text has the palest colour that
 * is still readable on it.
 */
export const textColors: Record<CellCode, { ahead: string; past: string }> = {
  f: { ahead: colors.black, past: colors.label },
  b: { ahead: colors.bookedText, past: colors.raisedDark },
  c: { ahead: colors.text2, past: colors.text2 },
};
