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
import { spaceUnder } from './rows/css';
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
  // The copy button brings room of its own.
  head: { padding: 28, paddingBottom: 16 },
  lines: { paddingHorizontal: 28, paddingVertical: 8 },
  flush: {},
  line: { paddingVertical: 4, columnGap: 16, alignItems: 'baseline' },
  name: { flexShrink: 0, maxWidth: '60%' },
});

const Adjacent = ({ row }: RowProps) => (
  <Row wrap style={[styles.line, spaceUnder(row)]}>
    <CssText css={row.name_css}>{row.name}</CssText>
    <CssText css={row.value_css}>{row.value}</CssText>
  </Row>
);

const Spread = ({ row }: RowProps) => (
  <Row spread style={[styles.line, spaceUnder(row)]}>
    <CssText css={row.name_css} color="text2" style={styles.name}>
      {row.name}
    </CssText>
    <CssText css={row.value_css} right>
      {row.value}
    </CssText>
  </Row>
);

/** The server words it for the player, who pays. */
const Received = ({ row, index }: RowProps) => (
  <Spread index={index} row={{ ...row, value: String(row.value ?? '').replace('付款', '收款') }} />
);

const Related = ({ row: { name, value }, index }: RowProps) =>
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

const rowsOf =
  (Line: ComponentType<RowProps>): SectionView =>
  ({ item }) =>
    item.items?.map((row, index) =>
      isDivider(row) ? (
        <Column key={index} style={styles.mt16}>
          <Divider below={16} />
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

/** Each class with the room in its card. Any other is not drawn. */
const classes = new Map<string, [SectionView, ViewStyle]>([
  ['status', [StatusSection, styles.padded]],
  ['bill', [NumberSection, styles.head]],
  ['user', [rowsOf(PlayerRow), styles.flush]],
  ['stadium', [rowsOf(Adjacent), styles.padded]],
  ['stadium_cost', [Costs, styles.lines]],
  ['custom', [Costs, styles.lines]],
  ['product_cost', [Costs, styles.lines]],
  ['announce', [ItemsByApiView, styles.padded]],
  ['settle', [rowsOf(Spread), styles.padded]],
  ['product', [rowsOf(ProductRow), styles.padded]],
  ['pay', [rowsOf(Received), styles.padded]],
  ['tobill', [rowsOf(Related), styles.padded]],
  ['reject', [rowsOf(Spread), styles.padded]],
]);

const isDrawn = (section: BillDetailSection) =>
  classes.has(section.class) && (section.class === 'status' || Boolean(section.items?.length));

function BillDetailSectionView({ item }: { item: BillDetailSection }) {
  const [View] = classes.get(item.class) ?? [];
  return View && <View item={item} />;
}

function SectionCard({ sections }: { sections: BillDetailSection[] }) {
  const last = sections[sections.length - 1];
  const card = boughtCardOf(last);
  if (card) return <BoughtCard card={card} />;
  return (
    <Card color={(last.class === 'announce' && last.extra) || 'white'} style={classes.get(last.class)?.[1]}>
      {sections.map((item) => (
        <BillDetailSectionView key={item.class} item={item} />
      ))}
    </Card>
  );
}

/** An order in the server's sequence, one card a question. */
export const SectionCards = ({ sections }: { sections: BillDetailSection[] }) =>
  cardsOf(sections.filter(isDrawn)).map((own, index) => <SectionCard key={index} sections={own} />);
