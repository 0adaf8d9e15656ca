import { type CSSProperties, type KeyboardEvent, memo } from 'react';
import { type CellLineProps, type CellProps, cellShape, inks, nameOf } from './cellLook';
import { cellTexts } from './cells';

const { width, height, lineHeight, ...type } = cellShape;

/** What all cells have in common is said once, by their line: every style of an element costs time. */
const line: CSSProperties = {
  ...type,
  position: 'absolute',
  display: 'grid',
  gridAutoFlow: 'column',
  gridAutoColumns: width,
  gridAutoRows: height,
  whiteSpace: 'nowrap',
  lineHeight: `${lineHeight}px`,
  // All words are Chinese: behind a Latin font the browser would look for another one in every cell.
  fontFamily: '"PingFang SC","Noto Sans CJK SC","Microsoft YaHei",sans-serif',
};

export const CellLine = ({ children, ...place }: CellLineProps) => (
  <div style={{ ...line, ...place }}>{children}</div>
);

/** Drawn by the hundred: one plain element. */
export const Cell = memo((props: CellProps) => {
  const { code, isPast, ground, time, onBooked } = props;
  const open = () => onBooked(ground, time);
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    open();
  };
  // Readers take no name from an element without a role.
  const role = code === 'b' ? { role: 'button', tabIndex: 0, onClick: open, onKeyDown } : { role: 'img' };
  const color = inks[code][isPast ? 'past' : 'ahead'];
  return (
    <div {...role} aria-label={nameOf(props)} style={{ color, cursor: role.onClick && 'pointer' }}>
      {cellTexts[code]}
    </div>
  );
});
