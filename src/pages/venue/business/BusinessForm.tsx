import { Box, Button } from 'kovan-component/Box';
import { useKeyboardScroll } from 'kovan-component/keyboardScroll';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import { digitsIn } from 'kovan-util/number';
import { observer } from 'mobx-react-lite';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import type { View } from 'react-native';
import { Group } from '@/components/form/FormPage';
import { getGroundsText } from '@/stores/venue/business/texts';
import { BusinessEditor, type BusinessOptions } from './BusinessEditor';
import { PriceCard } from './PriceCard';
import { rowKey } from './rowKey';
import { ChoiceRow, NumberRow, ValueRow } from './rows';

const yesOrNo = [
  { label: '有', value: 1 },
  { label: '无', value: 0 },
];

export interface BusinessFormHandle {
  /** Scrolls to the first value that is missing or wrong. */
  showFault(): void;
}

/**
 * Cards for editing courts and prices. They have to be inside a `CardPage`, and may only be shown once the
 * venue's application has loaded, which contains the courts and prices.
 */
export const BusinessForm = observer(
  ({ handle, ...options }: BusinessOptions & { handle?: Ref<BusinessFormHandle> }) => {
    const [editor] = useState(() => new BusinessEditor(options));
    const { kbScrollViewRef } = useKeyboardScroll();
    const { model, saveError } = editor;
    const { has_vip, ground_count, grounds, stadium_prices } = model.data;
    const { readOnly } = options;
    const { faultyItem } = model;
    const faultyCard = useRef<View>(null);
    useImperativeHandle(handle, () => ({
      showFault() {
        if (faultyCard.current) kbScrollViewRef?.current?.scrollToFocusedInput(faultyCard.current);
        else kbScrollViewRef?.current?.scrollToTop();
      },
    }));

    function add() {
      model.pushPriceItem();
      setTimeout(() => kbScrollViewRef?.current?.scrollToEnd(), 300);
    }

    return (
      <>
        <Group title="预存优惠/会员卡">
          <Box row style={[styles.plr32, styles.pb8]}>
            <ChoiceRow
              label="预存优惠/会员卡"
              options={yesOrNo}
              value={has_vip}
              readOnly={readOnly}
              onChange={model.setAttr('has_vip')}
            />
          </Box>
        </Group>
        <Group>
          <NumberRow
            label="片场总数"
            placeholder="请填写片场总数"
            keyboardType="number-pad"
            format={digitsIn}
            value={ground_count}
            readOnly={readOnly}
            onChange={editor.setCount}
          />
          <ValueRow
            label="片场编号"
            lines={1}
            text={getGroundsText(grounds)}
            isEmpty={!grounds.length}
            error={!saveError?.item && saveError?.text}
            onPress={editor.openGrounds}
          >
            {!readOnly && (
              <Text size={28} color="brandText" style={styles.mr8}>
                修改
              </Text>
            )}
          </ValueRow>
        </Group>
        <Group title="营业时间与价格">
          {stadium_prices.map((item, at) => (
            <PriceCard
              key={rowKey(item)}
              editor={editor}
              item={item}
              at={at}
              setRef={item === faultyItem ? faultyCard : undefined}
            />
          ))}
          {readOnly ? (
            <Box height={8} />
          ) : (
            <Button row center height={104} onPress={add}>
              <Icons name="add_" size={36} color="brandText" />
              <Text bold size={30} color="brandText" style={styles.ml12}>
                继续添加
              </Text>
            </Button>
          )}
        </Group>
      </>
    );
  },
);
