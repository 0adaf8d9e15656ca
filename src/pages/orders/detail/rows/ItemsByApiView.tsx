import { Column, Row } from 'kovan-component/layout';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { onCopy } from '@/components/copy';
import type { ApiRowClick, ApiRowItem } from '@/stores/orders/detailTypes';
import { ApiStyledValue } from './ApiStyledValue';
import { bottomMarginOf, getLineHeight } from './css';
import { CopyChip, CssText, Divider, isDivider } from './parts';

interface RowHandlers {
  /** Called when a row is tapped, even if its `click` is disabled. */
  onClickCallback?: (click: ApiRowClick) => unknown;
  /** Renders the icon for a row's `click`. Don't render a button: the whole row handles the tap. */
  renderClickBtn?: (click: ApiRowClick) => ReactNode;
  renderIcon?: (icon: string) => ReactNode;
}

const styles = createStyle({
  row: { flex: 1, minHeight: 88, paddingVertical: 8, gap: 12 },
  label: { flexShrink: 1, maxWidth: '70%' },
  name: { gap: 2 },
  value: { flexShrink: 1, gap: 6 },
  far: { flex: 1, justifyContent: 'flex-end' },
});

function ApiRow({ row, ...handlers }: RowHandlers & { row: ApiRowItem }) {
  const { onClickCallback, renderClickBtn, renderIcon } = handlers;
  const { icon, click, name_css, value_css } = row;
  const buttonAt = (dock: string) => (click && (click.dock || '') === dock ? renderClickBtn?.(click) : null);
  const descAt = (dock: string) =>
    (row.desc_css?.dock || '') === dock && <ApiStyledValue value={row.desc} css={row.desc_css} />;
  const onPress = click && onClickCallback ? () => onClickCallback(click) : undefined;
  const chip = String(row.value_can_copy) === '1' && <CopyChip onPress={() => onCopy(row.value)} />;
  const isSpread = row.value_dock === 'right' || value_css?.dock === 'right';
  return (
    <Row centerV style={bottomMarginOf(row)}>
      <Row centerV style={styles.row} onPress={onPress}>
        {icon && renderIcon?.(icon)}
        <Column left style={styles.label}>
          <Row centerV style={styles.name}>
            {buttonAt('name-left')}
            <CssText css={name_css} lineHeight={getLineHeight(name_css)}>
              {row.name}
            </CssText>
            {descAt('')}
            {buttonAt('name-right')}
          </Row>
          {descAt('name-bottom')}
        </Column>
        <Row centerV style={[styles.value, isSpread && styles.far]}>
          {buttonAt('value-left')}
          <ApiStyledValue value={row.value_desc} css={row.value_desc_css} />
          <ApiStyledValue value={row.value} css={value_css} />
          {!onPress && chip}
        </Row>
        {buttonAt('')}
      </Row>
      {/* The copy button stays outside a row that is a button itself: buttons can't be nested. */}
      {onPress && chip}
    </Row>
  );
}

/**
 * Shows rows in the layout and style that the server sends. If the first row is named "announce", shows only
 * the text of each row.
 */
export function ItemsByApiView({
  item,
  ...handlers
}: RowHandlers & { item?: { items?: ApiRowItem[] | null } }) {
  if (!item?.items?.length) return null;
  const isPlain = item.items[0].name === 'announce';
  return (
    <Column>
      {item.items.map((row, index) => {
        if (isDivider(row)) return <Divider key={index} marginBottom={row.name_css?.marginBottom} />;
        if (!isPlain) return <ApiRow key={index} row={row} {...handlers} />;
        return (
          <CssText key={index} css={row.value_css} lineHeight={getLineHeight(row.value_css)}>
            {row.value}
          </CssText>
        );
      })}
    </Column>
  );
}
