/*
 * Puts a card's rules on screen as text that the functions in `rights` compose. `item` holds the
 * rules and `card` the player's own record; without `card`, those functions work with an empty
 * one. `FoldedMore` mounts `More` only while it is open, so a collapsed card computes none of
 * these texts.
 */
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { useState } from 'react';
import { pricesOf, remarkOf, rightsOf, usageOf } from './rights';
import type { CardRules, PlayerCard } from './wording';

interface CardDetails {
  item: CardRules;
  card?: PlayerCard;
}

const styles = createStyle({
  more: { gap: 16, paddingHorizontal: 36, paddingVertical: 28 },
  rules: { gap: 12, marginTop: 8 },
  pair: { columnGap: 24 },
  toggle: { minHeight: 88, gap: 8 },
});

const periodsTitle = '不可用时段：';

const RuleText = ({ children }: { children: string }) => (
  <Text size={28} lineHeight={42} color="black">
    {children}
  </Text>
);

/**
 * The index serves as key because two pairs may have the same texts, and the rows hold no state
 * that could end up at the wrong pair. A row wraps if both texts don't fit side by side.
 */
const Pairs = ({ pairs }: { pairs: [string, string][] }) =>
  pairs.map(([left, right], index) => (
    <Row key={index} wrap style={[styles.between, styles.pair]}>
      <RuleText>{left}</RuleText>
      <RuleText>{right}</RuleText>
    </Row>
  ));

function CardUsageRules({ item, card }: CardDetails) {
  const usage = usageOf(item, card);
  // Without usage rules the heading and the line below it have to disappear too, so nothing at all
  // is rendered.
  if (!usage) return null;
  return (
    <Column style={styles.rules}>
      <Text bold size={30} color="black">
        使用规则
      </Text>
      <Column height={2} color="rule" />
      {usage.periods.length > 0 && <RuleText>{periodsTitle}</RuleText>}
      <Pairs pairs={usage.periods} />
      {usage.lines.map((line) => (
        <RuleText key={line}>{line}</RuleText>
      ))}
    </Column>
  );
}

/**
 * Lists everything that a membership card does and doesn't allow. The text colours need a white background.
 */
export const More = ({ item, card, title = '其他信息' }: CardDetails & { title?: string }) => (
  <Column style={styles.more}>
    <Row centerV>
      <Icons name="shield" size={36} color="brandText" style={styles.mr8} />
      <Text bold size={30} color="brandText">
        {title}
      </Text>
    </Row>
    <RuleText>{rightsOf(item, card)}</RuleText>
    <Pairs pairs={pricesOf(item)} />
    <Text size={26} lineHeight={38} color="text2">
      {remarkOf(item, card)}
    </Text>
    <CardUsageRules item={item} card={card} />
  </Column>
);

/** `More`, collapsed until the user opens it. */
export function FoldedMore({ isClientB, ...details }: CardDetails & { isClientB?: boolean }) {
  const [isOpen, setOpen] = useState(false);
  // With `isClientB` the toggle keeps the same colour in both states. Otherwise it has the brand
  // colour until it is opened.
  const color = isOpen || isClientB ? 'text2' : 'brandText';
  const openLabel = isClientB ? '展开查看其他信息' : '查看会员权益';
  return (
    <>
      {isOpen && <More {...details} />}
      <Row center aria-expanded={isOpen} style={styles.toggle} onPress={() => setOpen(!isOpen)}>
        <Icons name={isOpen ? 'arrow_up' : 'arrow_down'} size={26} color={color} />
        <Text size={28} color={color}>
          {isOpen ? '收起' : openLabel}
        </Text>
      </Row>
    </>
  );
}
