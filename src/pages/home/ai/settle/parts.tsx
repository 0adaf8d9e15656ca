/*
 * Building blocks from which the settlement card's layouts are put together: a header, a row of
 * amounts and a footer. They hold no state; the layouts pass in amounts and entries, and taps on
 * amounts and links go through `openEntry`. The help title instead calls `homeStadiumManager`, the
 * store from which the card reads whether its tip is visible.
 */
import { Center, Column, Row, SizedBox } from 'kovan-component/layout';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { Amount } from '@/components/Amount';
import { type Entry, openEntry } from '@/components/entry';
import { Arrow } from '@/components/list/Arrow';
import { Tile, TitleWithHelp } from '../../figures';

/**
 * `fields` grows to take up the card's spare height, which pushes the footer down to the bottom
 * edge. `arrow` is out of the flow, so the amount stays centred in the whole tile.
 */
const styles = createStyle({
  fields: { flexGrow: 1, minHeight: 180, paddingHorizontal: 24, gap: 16 },
  /** Covers the card's bottom padding. */
  foot: { marginBottom: getSize(-24) },
  arrow: { position: 'absolute', top: 0, bottom: 0, right: 16 },
});

/** The card's title, with the children on the right. */
export const CardHeader = ({
  title,
  hasHelp,
  children,
}: {
  title: string;
  hasHelp?: boolean;
  children?: ReactNode;
}) => (
  <Row spread centerV height={88} style={styles.pr24}>
    {hasHelp ? (
      <TitleWithHelp title={title} onPress={rootStore.homeStadiumManager.openTobeSettleTip} />
    ) : (
      <Text bold size={32} color="white" style={styles.ml24}>
        {title}
      </Text>
    )}
    {children}
  </Row>
);

export const Note = ({ text }: { text: string }) => (
  <Text size={28} color="white80" numberOfLines={1}>
    {text}
  </Text>
);

/** Holds one `FullWidthAmount` or two `HalfWidthAmount`s. */
export const Fields = ({ children }: { children: ReactNode }) => <Row style={styles.fields}>{children}</Row>;

interface FieldProps {
  /** Amount in fen, or `undefined` until it has loaded. */
  fen?: number;
  /**
   * Without an entry, a `FullWidthAmount` has no arrow and ignores taps, as the card's placeholder
   * needs.
   */
  entry?: Entry;
}

export const FullWidthAmount = ({ fen, entry, fenSize }: FieldProps & { fenSize?: number }) => (
  <Tile flex center onPress={entry && (() => openEntry(entry))}>
    <Amount fen={fen} fenSize={fenSize} room={12} />
    {entry && (
      <Center style={styles.arrow}>
        <Arrow />
      </Center>
    )}
  </Tile>
);

/**
 * `Required` rules out a missing `fen` or `entry`, so this can't serve as a placeholder. The
 * amount may be negative: for 5000 fen owed, `SplitPayment` passes -5000 and sets `isDue`
 * separately.
 */
export const HalfWidthAmount = ({
  label,
  fen,
  entry,
  isDue,
}: Required<FieldProps> & { label: string; isDue?: boolean }) => (
  <Tile flex spread onPress={() => openEntry(entry)}>
    <Row centerV height={40}>
      <SizedBox width={3} height={16} color="brand" />
      <Text size={28} color="text2Dark" style={[styles.flex, styles.ml12]}>
        {label}
      </Text>
      <Arrow />
    </Row>
    {isDue && (
      <Row style={styles.mt8}>
        <Status kind="due">待支付</Status>
      </Row>
    )}
    <Amount fen={fen} size={78} fenSize={36} room={6.6} />
  </Tile>
);

/**
 * `isUnset` only adds a badge; the link opens its entry either way. The card sets it when
 * `setting_status` is 0 or missing.
 */
export const Link = ({ text, entry, isUnset }: { text: string; entry: Entry; isUnset?: boolean }) => (
  <Center row height={88} onPress={() => openEntry(entry)}>
    <Text size={28} color="white" style={styles.mr8}>
      {text}
    </Text>
    {isUnset && (
      <Status kind="due" style={styles.mr8}>
        未设置
      </Status>
    )}
    <Arrow />
  </Center>
);

/**
 * Both columns flex, so the divider stays in the middle however long either side's text is.
 */
export const CardFooter = ({ left, right }: { left: ReactNode; right: ReactNode }) => (
  <Row centerV height={88} style={styles.foot}>
    <Column flex>{left}</Column>
    <SizedBox width={2} height={30} color="white36" />
    <Column flex>{right}</Column>
  </Row>
);
