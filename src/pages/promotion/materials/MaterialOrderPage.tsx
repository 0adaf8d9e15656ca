import { BottomBar } from 'kovan-component/BottomBar';
import { Image } from 'kovan-component/image';
import { ItemBase, ItemInput } from 'kovan-component/itemInput';
import { Center, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { telOrMobileFormat } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Price } from '@/components/Amount';
import { CardPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { TwoLineRow } from '@/components/list/TwoLineRow';
import { useUnsavedInput } from '@/components/screen/useUnsavedInput';
import type { MaterialRecord, Receiver } from '@/stores/promotion/promotionService';
import { MaterialOrder, receiverRules } from './MaterialOrder';
import { kindsText, OrderSum } from './OrderSum';

const styles = createStyle({
  long: { height: 216, paddingVertical: 16, textAlignVertical: 'top' },
  sum: { paddingHorizontal: 32, paddingVertical: 16 },
});

const labels: Receiver = { address: '收件地址', name: '收件人', mobile: '手机号', remark: '备注' };
const fields = Object.keys(labels) as (keyof Receiver)[];

const ReceiverRows = ({ of }: { of: Receiver }) =>
  fields.map((field) => (
    <ItemBase key={field} label={labels[field]}>
      <Text selectable size={32} lineHeight={46} color="black" style={[styles.flex, styles.ptb24]}>
        {of[field] || '无'}
      </Text>
    </ItemBase>
  ));

const MaterialImage = ({ path }: { path: string }) => (
  <Center width={96} height={96} borderRadius={12} color="black" overflow="hidden">
    <Image source={{ uri: rootStore.file.commonUrl(path) }} size={96} mode="contain" />
  </Center>
);

export interface OrderParams {
  /** The new order from the catalogue, or an earlier one, which is read-only. */
  info: MaterialOrder | MaterialRecord;
}

/** An order's delivery address, materials and total price. */
export default observer(function MaterialOrderPage(
  screen: ScreenProps<'StadiumPublicityOrder' | 'StadiumPublicityRecordDetail'>,
) {
  const info = getParam(screen, 'info')!;
  const isNew = info instanceof MaterialOrder;
  const [order] = useState(() => (isNew ? info : MaterialOrder.fromRecord(info)));
  useUnsavedInput(() => isNew && order.chosen.length > 0);

  async function send() {
    await order.pay();
    rootStore.nav.replace('StadiumPublicitySucceed');
  }
  const { field, submit, busy, missing } = useForm(order, { rules: receiverRules, send });

  const bar = (
    <BottomBar
      text="付款"
      note={kindsText(order)}
      busy={busy || order.isPaying}
      missing={missing}
      onMissing={submit}
      onPress={submit}
    >
      <OrderSum order={order} />
    </BottomBar>
  );
  return (
    <CardPage {...(isNew && { bottomBar: bar })}>
      <Group title="收件信息">
        {isNew ? (
          <>
            <ItemInput
              label={labels.address}
              placeholder="填写收件地址"
              // Shows the whole address, so that the manager can check it before paying.
              multiline
              centerV={false}
              {...field('address', 'name')}
              // Otherwise, Enter would start a new line in a browser.
              blurOnSubmit
              style={styles.long}
            />
            <ItemInput label={labels.name} placeholder="填写收件人" {...field('name', 'mobile')} />
            <ItemInput
              label={labels.mobile}
              placeholder="填写手机号"
              keyboardType="number-pad"
              format={telOrMobileFormat}
              {...field('mobile', 'remark')}
            />
            <ItemInput
              label={labels.remark}
              placeholder="其他要求请留言"
              multiline
              centerV={false}
              {...field('remark')}
              submitBehavior="newline"
              returnKeyType="default"
              onSubmitEditing={undefined}
              style={styles.long}
            />
          </>
        ) : (
          <ReceiverRows of={order.data} />
        )}
      </Group>
      <Group title="定制商品信息">
        {order.chosen.map(({ product_name, image, desc, price, count }, index) => (
          <TwoLineRow
            key={index}
            picture={image ? <MaterialImage path={image} /> : undefined}
            title={product_name}
            detail={desc}
            value={<Price fen={price * count} color="brandText" />}
          />
        ))}
        {!isNew && (
          <Row right style={styles.sum}>
            <OrderSum order={order} />
          </Row>
        )}
      </Group>
    </CardPage>
  );
});
