import { createStyle } from 'kovan-style/style';
import { Box, type BoxProps } from './Box';
import { type Ink, useInk } from './ground';
import { Text } from './text';

const kinds = {
  /** Still to come: 未开始. */
  next: (ink: Ink) => [ink.chosen, ink.brandText],
  /** Runs now: 进行中. */
  now: () => ['brand', 'black'],
  /** 已结束, 已取消. */
  past: (ink: Ink) => [ink.quietSoft, ink.text2],
  /** Money still to collect: 未收款. */
  due: (ink: Ink) => [ink.dangerSoft, ink.danger],
  /** 已收款. */
  done: (ink: Ink) => [ink.successSoft, ink.success],
  /** Under way elsewhere: 受理中. */
  waiting: (ink: Ink) => [ink.infoSoft, ink.info],
};

export type StatusKind = keyof typeof kinds;

const styles = createStyle({ label: { height: 44, paddingHorizontal: 16, borderRadius: 8 } });

/** A state in a word. It keeps its width beside a long name. */
export function Status({
  kind,
  children,
  style,
}: { kind: StatusKind } & Pick<BoxProps, 'children' | 'style'>) {
  const [fill, color] = kinds[kind](useInk());
  return (
    <Box center color={fill} style={[styles.label, style]}>
      <Text size={26} bold={kind === 'now' ? 700 : 500} color={color} numberOfLines={1}>
        {children}
      </Text>
    </Box>
  );
}
