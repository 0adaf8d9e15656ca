import { Column, Row } from 'kovan-component/layout';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { onCopy } from '@/components/copy';
import type { ApiRowClick, ApiRowItem } from '@/stores/orders/detailTypes';
import { ApiStyledValue } from './ApiStyledValue';
import { getLineHeight, spaceUnder } from './css';
import { CopyChip, CssText, Divider, isDivider } from './parts';

interface RowHandling {
  /** Also gets a disabled click. */
  onClickCallback?: (click: ApiRowClick) => unknown;
  /** The sign of a click. The row takes the tap, so it is no button itself. */
  renderClickBtn?: (click: ApiRowClick) => ReactNode;
  /** The picture that a row's `icon` names. */
  renderIcon?: (icon: string) => ReactNode;
}

const styles = createStyle({
  row: { flex: 1, minHeight: 88, paddingVertical: 8, gap: 12 },
  label: { flexShrink: 1, maxWidth: '70%' },
  name: { gap: 2 },
  value: { flexShrink: 1, gap: 6 },
  far: { flex: 1, justifyContent: 'flex-end' },
});

function ApiRow({ row, ...handling }: RowHandling & { row: ApiRowItem }) {
  const { onClickCallback, renderClickBtn, renderIcon } = handling;
  const { icon, click, name_css, value_css } = row;
  const buttonAt = (dock: string) => (click && (click.dock || '') === dock ? renderClickBtn?.(click) : null);
  const descAt = (dock: string) =>
    (row.desc_css?.dock || '') === dock && <ApiStyledValue value={row.desc} css={row.desc_css} />;
  const onPress = click && onClickCallback ? () => onClickCallback(click) : undefined;
  const chip = String(row.value_can_copy) === '1' && <CopyChip onPress={() => onCopy(row.value)} />;
  const isSpread = row.value_dock === 'right' || value_css?.dock === 'right';
  return (
    <Row centerV style={spaceUnder(row)}>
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
      {/* No button inside another one. */}
      {onPress && chip}
    </Row>
  );
}

/** Rows as the server describes them. Behind a first one named "announce" they are plain texts. */
export function ItemsByApiView({
  item,
  ...handling
}: RowHandling & { item?: { items?: ApiRowItem[] | null } }) {
  if (!item?.items?.length) return null;
  const isPlain = item.items[0].name === 'announce';
  return (
    <Column>
      {item.items.map((row, index) => {
        if (isDivider(row)) return <Divider key={index} below={row.name_css?.marginBottom} />;
        if (!isPlain) return <ApiRow key={index} row={row} {...handling} />;
        return (
          <CssText key={index} css={row.value_css} lineHeight={getLineHeight(row.value_css)}>
            {row.value}
          </CssText>
        );
      })}
    </Column>
  );
}
