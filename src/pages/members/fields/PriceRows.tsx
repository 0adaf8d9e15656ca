import { ItemInput } from 'kovan-component/itemInput';
import { Column } from 'kovan-component/layout';
import { PickerField } from 'kovan-component/PickerRow';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Platform } from 'react-native';
import { getPriceLabels } from '@/components/cardFace/wording';
import { Group } from '@/components/form/FormPage';
import { isDiscountMode, type PriceRow, priceText } from '@/stores/members/cardForms';
import { labelWidth } from './PickField';

interface Wording {
  notes: string[];
  placeholder: string;
  suffix: string;
}

const optional = '不填写默认不优惠';
const example = '填写示例(不能含小数)：免费填-1，8折填80，8.5折填85';
const percent = {
  notes: [optional, example],
  placeholder: '请填写会员订场折扣',
  suffix: '%',
};
const price = { placeholder: '请填写会员价 例：80', suffix: '元' };

/** Texts of `PriceRows` in each form that contains it: first for member prices, then for discounts. */
const wordings = {
  kind: [{ ...price, notes: [optional, '免费填-1'], placeholder: '请填写会员价' }, percent],
  member: [
    { ...price, notes: [`会员价${optional}`] },
    { ...percent, notes: [`会员价${optional}`, example], placeholder: '请填写折扣 例：90' },
  ],
  rights: [{ ...price, notes: [optional, '会员价最多两位小数，免费填-1'] }, percent],
} satisfies Record<string, [Wording, Wording]>;

/** Entering -1 (free) requires a minus key, which only Android's number pad has. */
const keyboardType = Platform.OS === 'android' ? 'numeric' : 'numbers-and-punctuation';

interface Props {
  form: keyof typeof wordings;
  rows: PriceRow[];
  /** The card's `discount_mode`. */
  mode?: number | string;
  onChange: (rows: PriceRow[]) => unknown;
  /**
   * Called while `rows` is empty, to load the venue's prices. Even a saved card can lack them if an earlier
   * request has failed.
   */
  onEmpty: () => unknown;
}

/** The venue's prices, each with an input for its member price or discount. Must be inside a `CardPage`. */
export const PriceRows = observer(({ form, rows, mode, onChange, onEmpty }: Props) => {
  const hasNoRows = !rows.length;
  useEffect(() => {
    if (hasNoRows) onEmpty();
  }, [hasNoRows, onEmpty]);
  const names = getPriceLabels(rows);
  const isPercent = isDiscountMode(mode);
  const { notes, ...texts } = wordings[form][isPercent ? 1 : 0];
  const type = (at: number, text: string) =>
    onChange(rows.map((row, other) => (other === at ? { ...row, typed: text.replace(/^－/, '-') } : row)));
  return (
    <>
      <Column style={styles.plr48}>
        {notes.map((note, at) => (
          <Text key={note} size={at ? 26 : 28} lineHeight={40} color={at ? 'brand' : 'white'}>
            {note}
          </Text>
        ))}
      </Column>
      {rows.map((row, at) => (
        <Column key={at} role="group" aria-label={names[at]}>
          <Group>
            <PickerField width={labelWidth} label={names[at]} value={`${toYuanWithFen(row.org_price)}元`} />
            <ItemInput
              {...texts}
              width={labelWidth}
              label={isPercent ? '订场折扣' : '会员价'}
              keyboardType={keyboardType}
              defaultValue={priceText(row, mode)}
              onChange={(text) => type(at, text)}
            />
          </Group>
        </Column>
      ))}
    </>
  );
});
