import { colors } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';
import type { GroundRecord } from '@/stores/venue/ground';
import { type CellCode, cellTexts } from './cells';
import { cellHeight, cellWidth, rule } from './sizes';

export type OnBooked = (ground: GroundRecord, time: string) => void;

export interface CellProps {
  code: CellCode;
  isPast: boolean;
  ground: GroundRecord;
  time: string;
  onBooked: OnBooked;
}

export interface CellLineProps {
  top: number;
  left: number;
  children: ReactNode;
}

export const nameOf = ({ ground, time, code }: CellProps) => `${ground.name} ${time} ${cellTexts[code]}`;

export const cellShape = {
  width: cellWidth,
  height: cellHeight,
  lineHeight: cellHeight - rule,
  fontSize: getSize(24),
  textAlign: 'center',
} as const;

/** What lies under the words of past hours fades; they take the palest colour that can still be read on it. */
export const inks: Record<CellCode, { ahead: string; past: string }> = {
  f: { ahead: colors.black, past: colors.label },
  b: { ahead: colors.bookedText, past: colors.raisedDark },
  c: { ahead: colors.text2, past: colors.text2 },
};
