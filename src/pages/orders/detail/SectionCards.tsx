import { Card, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import type { ComponentType } from 'react';
import type { ViewStyle } from 'react-native';
import type { ApiRowClick, ApiRowItem, BillDetailSection } from '@/stores/orders/detailTypes';
import { NumberSection, StatusSection } from './head';
import { PlayerRow } from './PlayerRow';
import { BoughtCard, boughtCardOf, ProductRow } from './products';
import { bottomMarginOf } from './rows/css';
import { ItemsByApiView } from './rows/ItemsByApiView';
import { CssText, Divider, isDivider } from './rows/parts';
import { cardsOf } from './sections';

type SectionView = ComponentType<{ item: BillDetailSection }>;
interface RowProps {
  row: ApiRowItem;
  index: number;
}

const styles = createStyle({
  padded: { padding: 28 },
  // Less padding at the bottom, because the copy button already leaves space there.
  head: { padding: 28, paddingBottom: 16 },
  lines: { paddingHorizontal: 28, paddingVertical: 8 },
  flush: {},
  line: { paddingVertical: 4, columnGap: 16, alignItems: 'baseline' },
  name: { flexShrink: 0, maxWidth: '60%' },
});

const AdjacentRow = ({ row }: RowProps) => (
  <Row wrap style={[styles.line, bottomMarginOf(row)]}>
    <CssText css={row.name_css}>{row.name}</CssText>
    <CssText css={row.value_css}>{row.value}</CssText>
  </Row>
);

const SpreadRow = ({ row }: RowProps) => (
  <Row spread style={[styles.line, bottomMarginOf(row)]}>
    <CssText css={row.name_css} color="text2" style={styles.name}>
      {row.name}
    </CssText>
    <CssText css={row.value_css} right>
      {row.value}
    </CssText>
  </Row>
);

/** Replaces 付款 (paid) with 收款 (received): the server words the row for the player, who pays. */
const PaymentRow = ({ row, index }: RowProps) => (
  <SpreadRow index={index} row={{ ...row, value: String(row.value ?? '').replace('付款', '收款') }} />
);

const RelatedOrderRow = ({ row: { name, value }, index }: RowProps) =>
  index ? (
    <Text size={28} lineHeight={44} color="text2">
      {name}
      {value}
    </Text>
  ) : (
    <Row centerV style={styles.mb8}>
      <CssText bold size={32}>
        {name}
      </CssText>
      <Icons name="arrow_right" size={32} color="black" />
    </Row>
  );

const createRowsView =
  (Line: ComponentType<RowProps>): SectionView =>
  ({ item }) =>
    item.items?.map((row, index) =>
      isDivider(row) ? (
        <Column key={index} style={styles.mt16}>
          <Divider marginBottom={16} />
        </Column>
      ) : (
        <Line key={index} row={row} index={index} />
      ),
    );

const costKeys = ['list', 'vip-card'];

const renderClickBtn = ({ key = '', disable, param }: ApiRowClick) =>
  !disable && param && costKeys.includes(key) ? <Icons name="arrow_right" size={28} color="hint" /> : null;

function onClickCallback({ key, disable, param }: ApiRowClick) {
  const list = param?.data;
  if (disable || !Array.isArray(list) || !list.length) return;
  if (key === 'list') rootStore.bill.showGroundCosts(list);
  if (key === 'vip-card') rootStore.nav.open('BalanceUsageDetail', { list });
}

const Costs: SectionView = ({ item }) => (
  <ItemsByApiView item={item} renderClickBtn={renderClickBtn} onClickCallback={onClickCallback} />
);

/**
 * The component for each `class` of section, and the style of the card around it. Sections of other classes
 * aren't shown.
 */
const viewsByClass = new Map<string, [SectionView, ViewStyle]>([
  ['status', [StatusSection, styles.padded]],
  ['bill', [NumberSection, styles.head]],
  ['user', [createRowsView(PlayerRow), styles.flush]],
  ['stadium', [createRowsView(AdjacentRow), styles.padded]],
  ['stadium_cost', [Costs, styles.lines]],
  ['custom', [Costs, styles.lines]],
  ['product_cost', [Costs, styles.lines]],
  ['announce', [ItemsByApiView, styles.padded]],
  ['settle', [createRowsView(SpreadRow), styles.padded]],
  ['product', [createRowsView(ProductRow), styles.padded]],
  ['pay', [createRowsView(PaymentRow), styles.padded]],
  ['tobill', [createRowsView(RelatedOrderRow), styles.padded]],
  ['reject', [createRowsView(SpreadRow), styles.padded]],
]);

const hasContent = (section: BillDetailSection) =>
  viewsByClass.has(section.class) && (section.class === 'status' || Boolean(section.items?.length));

function BillDetailSectionView({ item }: { item: BillDetailSection }) {
  const [View] = viewsByClass.get(item.class) ?? [];
  return View && <View item={item} />;
}

function SectionCard({ sections }: { sections: BillDetailSection[] }) {
  const last = sections[sections.length - 1];
  const card = boughtCardOf(last);
  if (card) return <BoughtCard card={card} />;
  return (
    <Card
      color={(last.class === 'announce' && last.extra) || 'white'}
      style={viewsByClass.get(last.class)?.[1]}
    >
      {sections.map((item) => (
        <BillDetailSectionView key={item.class} item={item} />
      ))}
    </Card>
  );
}

/** Shows an order's sections as cards, in the sequence that the server sends. */
export const SectionCards = ({ sections }: { sections: BillDetailSection[] }) =>
  cardsOf(sections.filter(hasContent)).map((cardSections, index) => (
    <SectionCard key={index} sections={cardSections} />
  ));
