import { type CSSProperties, type KeyboardEvent, memo } from 'react';
import { type CellProps, type CellRowProps, cellLabelOf, cellShape, textColors } from './cellLook';
import { cellTexts } from './cells';

const { width, height, lineHeight, ...type } = cellShape;

/**
 * Styles that all cells share. They are set once, on the row, because every style on an element costs time.
 */
const line: CSSProperties = {
  ...type,
  position: 'absolute',
  display: 'grid',
  gridAutoFlow: 'column',
  gridAutoColumns: width,
  gridAutoRows: height,
  whiteSpace: 'nowrap',
  lineHeight: `${lineHeight}px`,
  // All labels are Chinese. If a Latin font came first, the browser would have to look for another font in
  // every cell.
  fontFamily: '"PingFang SC","Noto Sans CJK SC","Microsoft YaHei",sans-serif',
};

export const CellRow = ({ children, ...position }: CellRowProps) => (
  <div style={{ ...line, ...position }}>{children}</div>
);

/** A cell of the grid. There are hundreds of them, so each is a single plain element. */
export const Cell = memo((props: CellProps) => {
  const { code, isPast, ground, time, onBooked } = props;
  const open = () => onBooked(ground, time);
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    open();
  };
  // Give every cell a role, because screen readers ignore the label of an element without one.
  const role = code === 'b' ? { role: 'button', tabIndex: 0, onClick: open, onKeyDown } : { role: 'img' };
  const color = textColors[code][isPast ? 'past' : 'ahead'];
  return (
    <div {...role} aria-label={cellLabelOf(props)} style={{ color, cursor: role.onClick && 'pointer' }}>
      {cellTexts[code]}
    </div>
  );
});
