import { createStyle } from 'kovan-style/style';
import { Box, type BoxProps } from './Box';
import { type Palette, usePalette } from './palette';
import { Text } from './text';

const kinds = {
  /** Not started yet: 未开始. */
  next: (palette: Palette) => [palette.chosen, palette.brandText],
  /** In progress: 进行中. */
  now: () => ['brand', 'black'],
  /** Ended or cancelled: 已结束, 已取消. */
  past: (palette: Palette) => [palette.quietSoft, palette.text2],
  /** Still to be paid: 未收款. */
  due: (palette: Palette) => [palette.dangerSoft, palette.danger],
  /** Paid: 已收款. */
  done: (palette: Palette) => [palette.successSoft, palette.success],
  /** Being handled by someone else: 受理中. */
  waiting: (palette: Palette) => [palette.infoSoft, palette.info],
};

export type StatusKind = keyof typeof kinds;

const styles = createStyle({ label: { height: 44, paddingHorizontal: 16, borderRadius: 8 } });

/** A coloured label for a status. It doesn't shrink beside long text. */
export function Status({
  kind,
  children,
  style,
}: { kind: StatusKind } & Pick<BoxProps, 'children' | 'style'>) {
  const [fill, color] = kinds[kind](usePalette());
  return (
    <Box center color={fill} style={[styles.label, style]}>
      <Text size={26} bold={kind === 'now' ? 700 : 500} color={color} numberOfLines={1}>
        {children}
      </Text>
    </Box>
  );
}
