/*
 * Lays out analysis figures as cards, tinted boxes and label-over-value pairs. The labelled
 * figure, labelled text and growth value are all built on `Labelled`, so a change to its gap or
 * label style reaches the three of them. Nothing here loads data or keeps state: what appears
 * depends on the props alone.
 */
import type { ButtonProps } from 'kovan-component/Box';
import { Card, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { Children, type ReactNode } from 'react';
import { Figure } from '@/components/Amount';
import type { FigureValue } from '@/stores/finance/aiBusinessReport';

const styles = createStyle({
  card: { padding: 32, gap: 28 },
  panel: { padding: 24, gap: 16, borderRadius: 16 },
  beside: { gap: 16 },
  labelled: { gap: 4 },
});

export const AnalysisCard = ({
  icon,
  title,
  children,
}: {
  icon: GlyphName;
  title: string;
  children: ReactNode;
}) => (
  <Card color="white" style={styles.card}>
    <Row centerV style={styles.beside}>
      <Icons name={icon} size={44} color="brandText" />
      <Text bold role="heading" size={36} color="black">
        {title}
      </Text>
    </Row>
    {children}
  </Card>
);

/** A tinted box in a card. */
export const Panel = ({ style, ...props }: ButtonProps) => (
  <Column color="bg" {...props} style={[styles.panel, style]} />
);

/**
 * `Children.map` also calls back for a null or false child, so a child left out by a condition
 * still takes up a column. A fragment counts as one child, so its contents share a single column.
 */
export const EqualColumns = ({ children }: { children: ReactNode }) => (
  <Row style={styles.beside}>
    {Children.map(children, (child) => (
      <Column flex>{child}</Column>
    ))}
  </Row>
);

export const Labelled = ({ label, children }: { label?: FigureValue; children: ReactNode }) => (
  <Column style={styles.labelled}>
    <Text size={28} lineHeight={40} color="text2">
      {label}
    </Text>
    {children}
  </Column>
);

interface LabelledFigureProps {
  label: string;
  value?: FigureValue;
  unit?: string;
  size?: number;
  color?: Color;
}

/**
 * A null, missing or empty value shows as 0, whereas `LabelledText` passes its text on unchanged.
 */
export const LabelledFigure = ({ label, value, ...figureProps }: LabelledFigureProps) => (
  <Labelled label={label}>
    <Figure room={10} {...figureProps} value={value || 0} />
  </Labelled>
);

export const LabelledText = ({ label, text }: { label: string; text?: FigureValue }) => (
  <Labelled label={label}>
    <Text bold size={32} lineHeight={58} color="black">
      {text}
    </Text>
  </Labelled>
);

/** Growth compared with the previous month. `status` is 1 for a rise and -1 for a fall. */
export function GrowthValue({ rate, status }: { rate?: FigureValue; status?: FigureValue }) {
  // Accepts 1 and '1' alike. A missing status becomes NaN and null becomes 0. Neither equals 1 or
  // -1, so the rate then appears without an arrow and in the `info` color, which a rise has too.
  const direction = Number(status);
  const color = direction === -1 ? 'danger' : 'info';
  return (
    <Labelled label="同比上月增长">
      <Row centerV>
        <Figure value={rate || 0} color={color} room={10} />
        {Math.abs(direction) === 1 && (
          <Column
            role="img"
            accessible
            accessibilityLabel={direction > 0 ? '上升' : '下降'}
            style={styles.ml8}
          >
            <Text bold size={36} color={color}>
              {direction > 0 ? '↑' : '↓'}
            </Text>
          </Column>
        )}
      </Row>
    </Labelled>
  );
}
