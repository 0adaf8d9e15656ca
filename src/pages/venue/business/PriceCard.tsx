import { Box } from 'kovan-component/Box';
import { formatDecimal } from 'kovan-component/dialogInput';
import { ItemBase } from 'kovan-component/itemInput';
import { useKeyboardScroll } from 'kovan-component/keyboardScroll';
import { doubleTapMs } from 'kovan-component/motion';
import { Text } from 'kovan-component/text';
import { createStyle, getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type Ref, useRef } from 'react';
import { Platform, type TextInput, type View } from 'react-native';
import { RemoveButton } from '@/components/form/RemoveButton';
import {
  getDurationText,
  getPriceGroundText,
  getWeekText,
  isDurationEmpty,
} from '@/stores/venue/business/texts';
import type { PriceItem } from '@/stores/venue/business/types';
import type { BusinessEditor } from './BusinessEditor';
import { ChoiceRow, NumberRow, ValueRow } from './rows';

const styles = createStyle({
  card: { borderWidth: 2, marginHorizontal: 16, marginTop: 16, overflow: 'hidden' },
});

const kinds = [
  { label: '按时长收费', value: 0 },
  { label: '按人收费', value: 1 },
];

/** Width of the labels, in design units. */
const width = 88;

interface Props {
  editor: BusinessEditor;
  item: PriceItem;
  /** Index of the price in the list. */
  at: number;
  setRef?: Ref<View>;
}

/** A card to edit one price: whether it is per hour or per person, its weekdays, hours, courts and amount. */
export const PriceCard = observer(({ editor, item, at, setRef }: Props) => {
  const { model, saveError } = editor;
  const { readOnly } = editor.options;
  const { kbScrollViewRef } = useKeyboardScroll();
  const input = useRef<TextInput>(null);
  const title = `第${at + 1}项`;
  const canRemove = !readOnly && model.data.stadium_prices.length > 1;

  function makeRoom() {
    if (Platform.OS === 'android' && input.current)
      kbScrollViewRef?.current?.scrollToFocusedInput(input.current, getSize(480));
  }

  return (
    <Box
      ref={setRef}
      role="group"
      aria-label={title}
      borderRadius={16}
      bcolor="underline"
      style={styles.card}
    >
      <Box row centerV height={88} color="bg" style={!canRemove && styles.pl32}>
        {canRemove && (
          <RemoveButton
            centerV
            width={32 + width}
            accessibilityLabel={`删除${title}`}
            style={styles.pl32}
            time={doubleTapMs}
            onRemove={() => model.popPriceItem(at)}
          />
        )}
        <Text bold size={28} color="black">
          {title}
        </Text>
      </Box>
      <ItemBase label="类型" width={width}>
        <ChoiceRow
          label="类型"
          options={kinds}
          value={item.price_type}
          readOnly={readOnly}
          onChange={(price_type) => model.changePriceItem(item, { price_type })}
        />
      </ItemBase>
      <ValueRow
        label="星期"
        width={width}
        text={getWeekText(item.weeks)}
        isEmpty={!item.weeks?.length}
        onPress={readOnly ? undefined : () => editor.pickWeeks(item)}
      />
      <ValueRow
        label="时段"
        width={width}
        text={getDurationText(item.hour_from, item.hour_to, item.min_from, item.min_to)}
        isEmpty={isDurationEmpty(item.hour_from, item.hour_to)}
        onPress={readOnly ? undefined : () => editor.pickHours(item)}
      />
      <ValueRow
        label="片场"
        width={width}
        lines={2}
        text={getPriceGroundText(item.grounds, model.data)}
        isEmpty={!item.grounds?.length}
        error={saveError?.item === item && saveError.text}
        onPress={() => editor.pickGrounds(item)}
      />
      <NumberRow
        label="价格"
        width={width}
        readOnly={readOnly}
        underline={false}
        placeholder="请填写价格"
        keyboardType="decimal-pad"
        format={formatDecimal}
        value={item.price}
        unit={`元/${Number(item.price_type) === 1 ? '人' : '小时'}`}
        setRef={input}
        onFocus={makeRoom}
        onChange={(text) => model.changePriceItem(item, { price: Number(text) || 0 })}
      />
    </Box>
  );
});
