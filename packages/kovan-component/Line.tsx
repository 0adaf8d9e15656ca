import { Icons } from 'kovan-icon/Icons';
import { createStyle, getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Line as Stroke, Svg } from 'react-native-svg';
import { Column, Row, SizedBox } from './layout';
import { Text } from './text';

export interface Step {
  label?: string;
  /** Whether the step is done. */
  checked?: boolean;
  /** Whether the venue becomes an AI venue with this step. */
  is_ai?: boolean;
}

interface LineProps<Own extends Step> {
  menus: Own[];
  renderContent?: (step: Own, index: number, steps: Own[]) => ReactNode;
  /** Gap between the dots and the content. */
  spaceWidth?: number;
  /** Height of the line above the dot of a step that isn't done. */
  dotPrevHeight?: number;
}

const brand = '#ffbc00';
const styles = createStyle({
  open: { width: 20, height: 20, borderRadius: 10, borderWidth: 2, borderColor: brand },
  stretched: { alignItems: 'stretch' },
});

const Gap = () => <SizedBox height={10} />;
const Dot = ({ isDone }: { isDone?: boolean }) =>
  isDone ? <Icons name="checked" size={50} color="brand" /> : <View style={styles.open} />;

interface ConnectorProps {
  dashed?: boolean;
  height?: number;
  color?: string;
}

/** A vertical line. Without a `height`, it fills the available space. */
export const Connector = ({ dashed, height, color = brand }: ConnectorProps) => (
  <View style={[{ width: 2 }, height ? { height: getSize(height) } : styles.flex]}>
    <Svg width={2} height="100%" style={[StyleSheet.absoluteFill]}>
      <Stroke x1={1} x2={1} y1={0} y2="100%" stroke={color} strokeDasharray={dashed ? '4 3' : undefined} />
    </Svg>
  </View>
);

function DotGroup({ steps, index, above }: { steps: Step[]; index: number; above: number }) {
  const { checked, is_ai } = steps[index];
  const before = steps[index - 1];
  if (!before)
    return (
      <>
        <Gap />
        <Dot isDone={checked} />
      </>
    );
  const isDone = checked && before.checked;
  if (is_ai && before.checked && index === steps.length - 1)
    return (
      <>
        <Connector dashed={!isDone} height={50} />
        {isDone && <Gap />}
        <Dot isDone={isDone} />
      </>
    );
  return (
    <>
      {!isDone && <Connector dashed height={above} />}
      <Dot isDone={isDone} />
    </>
  );
}

function Connection({ step, next }: { step: Step; next?: Step }) {
  if (!next) return null;
  return (
    <>
      {step.checked && <Gap />}
      <Connector dashed={!step.checked || !next.checked} />
      {step.checked && next.checked && !next.is_ai && <Gap />}
    </>
  );
}

const Content = ({ label, checked, is_ai }: Step) => (
  <Column style={styles.mb24}>
    {is_ai && <SizedBox width={400} height={2} color="underline" style={styles.mb32} />}
    <Text size={28} color="black" style={styles.mb12}>
      {label}
    </Text>
    <Column width={400} borderRadius={15} color={checked ? 'brand' : 'rgba(220,220,220,0.30)'}>
      <Text color="black">{label}</Text>
    </Column>
  </Column>
);

/** A vertical timeline of a project's steps, which marks those that are done. */
export const Line = <Own extends Step>({
  menus,
  renderContent,
  spaceWidth = 40,
  dotPrevHeight = 32,
}: LineProps<Own>) => (
  <Column>
    {menus.map((step, index) => (
      <Row key={index} style={styles.stretched}>
        <Column width={50} centerH>
          <DotGroup steps={menus} index={index} above={dotPrevHeight} />
          <Connection step={step} next={menus[index + 1]} />
        </Column>
        <SizedBox width={spaceWidth} />
        <Column flex>{renderContent ? renderContent(step, index, menus) : <Content {...step} />}</Column>
      </Row>
    ))}
  </Column>
);
