import { Center, Column, Row, SizedBox } from 'kovan-component/layout';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { Amount } from '@/components/Amount';
import { type Entry, enter } from '@/components/entry';
import { Arrow } from '@/components/list/Arrow';
import { Explained, Tile } from '../../look';

const styles = createStyle({
  fields: { flexGrow: 1, minHeight: 180, paddingHorizontal: 24, gap: 16 },
  /** It takes the place of the card's lower edge. */
  foot: { marginBottom: getSize(-24) },
  arrow: { position: 'absolute', top: 0, bottom: 0, right: 16 },
});

/** The card's title; the children stand at its right end. */
export const Head = ({
  title,
  explained,
  children,
}: {
  title: string;
  explained?: boolean;
  children?: ReactNode;
}) => (
  <Row spread centerV height={88} style={styles.pr24}>
    {explained ? (
      <Explained title={title} onPress={rootStore.homeStadiumManager.openTobeSettleTip} />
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

/** Holds one `Whole` or two `Half`s. */
export const Fields = ({ children }: { children: ReactNode }) => <Row style={styles.fields}>{children}</Row>;

interface FieldProps {
  /** Nothing while it isn't known. */
  fen?: number;
  entry?: Entry;
}

export const Whole = ({ fen, entry, fenSize }: FieldProps & { fenSize?: number }) => (
  <Tile flex center onPress={entry && (() => enter(entry))}>
    <Amount fen={fen} fenSize={fenSize} room={12} />
    {entry && (
      <Center style={styles.arrow}>
        <Arrow />
      </Center>
    )}
  </Tile>
);

export const Half = ({
  label,
  fen,
  entry,
  isDue,
}: Required<FieldProps> & { label: string; isDue?: boolean }) => (
  <Tile flex spread onPress={() => enter(entry)}>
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

export const Link = ({ text, entry, isUnset }: { text: string; entry: Entry; isUnset?: boolean }) => (
  <Center row height={88} onPress={() => enter(entry)}>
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

export const Foot = ({ left, right }: { left: ReactNode; right: ReactNode }) => (
  <Row centerV height={88} style={styles.foot}>
    <Column flex>{left}</Column>
    <SizedBox width={2} height={30} color="white36" />
    <Column flex>{right}</Column>
  </Row>
);
