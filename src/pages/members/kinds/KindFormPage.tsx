import { inertIf } from 'kovan-component/focus';
import { Column } from 'kovan-component/layout';
import { PickerRow } from 'kovan-component/PickerRow';
import { Remark } from 'kovan-component/Remark';
import { Text } from 'kovan-component/text';
import { confirm } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { getCardDesc } from '@/components/cardFace/wording';
import { DescInputCard } from '@/components/form/DescInputCard';
import { CardPage, FormPage, Group } from '@/components/form/FormPage';
import { doneKeyProps, useForm } from '@/components/form/useForm';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { kindRules, MAX_NAME_LENGTH } from '@/stores/members/cardChecks';
import type { KindWithId } from '@/stores/members/sameKinds';
import { soldText, VipCardRule } from '@/stores/members/VipCardRule';
import { cardKinds } from '@/stores/members/vipSettingService';
import { AmountField } from '../fields/AmountField';
import { AutoDisableRow, DiscountField, discountModes, KindField, pickDiscount } from '../fields/kindFields';
import { PickField, pickOption } from '../fields/PickField';
import { PriceRows } from '../fields/PriceRows';
import { UseRulesSection } from '../fields/UseRulesSection';
import { MonthValid } from '../MonthValid';
import { BookingLimit } from './BookingLimit';

const styles = createStyle({ cards: { gap: 24 }, label: { fontSize: 30, color: colors.text2 } });

export interface KindFormParams {
  /** If false, the page edits `kind`. Otherwise, it adds a new kind of card. */
  isAddPage?: boolean;
  kind?: KindWithId;
  onAdded?: () => void;
}

async function offerSale(putOnSale: () => Promise<void>) {
  const title = '保存成功！是否马上上架销售该会员卡';
  if (await confirm({ title, cancelText: '再等等', confirmText: '上架销售' })) await putOnSale();
}

/**
 * Form for adding or editing a kind of membership card. Once a card of that kind has been sold, the form is
 * read-only.
 */
export default observer(function KindFormPage(screen: ScreenProps<'StadiumInfoSettingVipCardAdd'>) {
  const { navigation } = screen;
  const { isAddPage, kind: kindParam, onAdded } = getParams(screen);
  const kind = isAddPage === false ? kindParam : undefined;
  const setting = rootStore.stadiumVipSetting;
  const [card] = useState(() => new VipCardRule(kind));
  const { data, shows, setAttr } = card;
  const isSold = data.sale_count > 0;
  const leave = useRef(useLeaveQuestion(navigation, () => !isSold && card.isChanged)).current;

  useEffect(() => {
    if (!kind) return void card.loadPrices();
    if (kind.status === 'on') return;
    const remove = async () => (await setting.postDelVipCard(kind, card.isShown)) && leave();
    navigation.setOptions({ headerRight: () => <HeaderAction onPress={remove}>删除</HeaderAction> });
  }, [kind, card, navigation, leave]);

  async function add() {
    const putOnSale = await setting.postAddVipCard(card);
    leave();
    if (typeof onAdded === 'function') onAdded();
    void offerSale(putOnSale);
  }

  async function change() {
    if (!(await confirm({ title: '确认是否修改会员卡设置?' }))) return;
    await setting.postEditVipCard(card);
    leave();
  }

  function setDiscountMode(discount_mode: number) {
    card.edit({ discount_mode });
    card.clearPrices();
  }

  async function pickMonths() {
    const valid_month = await MonthValid.pickerWith(data.valid_month);
    if (valid_month !== undefined) card.edit({ valid_month });
  }

  const form = useForm(card, {
    rules: kindRules,
    send: kind ? change : add,
    pickers: {
      discount: () => pickDiscount(card),
      discount_mode: () => pickOption(discountModes, data.discount_mode, setDiscountMode),
      valid_month: pickMonths,
    },
  });
  const amount = (name: 'face_value' | 'sale_price') => ({
    ...form.field(name),
    ...doneKeyProps,
    editable: !isSold,
  });

  const cards = (
    <>
      <DescInputCard
        title="会员卡名称"
        placeholder="例：三周年限量卡（数量有限，先到先得）；中秋佳节特惠卡(仅限3天)；至尊钻石卡…"
        height={280}
        maxNameLength={MAX_NAME_LENGTH}
        editable={!isSold}
        setRef={form.field('card_name').setRef}
        defaultValue={data.card_name}
        onValueChange={setAttr('card_name')}
      />
      <Group>
        <KindField card={card} />
      </Group>
      <Group>
        {shows.money && (
          <AmountField {...amount('face_value')} label="面值" placeholder="请填写面值 例：500" />
        )}
        <DiscountField card={card} />
        {shows.prices && (
          <PickField {...discountModes} value={data.discount_mode} onChange={setDiscountMode} />
        )}
        <AmountField {...amount('sale_price')} label="售价" placeholder="请填写售价 例：450" />
        {data.card_type !== cardKinds.stored && data.discount === 0 && <BookingLimit card={card} />}
        <PickerRow
          divide
          label="购卡之日起有效期"
          labelStyle={styles.label}
          placeholder="请选择有效期长度"
          value={MonthValid.getMonthText(data.valid_month)}
          onPress={pickMonths}
        />
        {shows.autoDisable ? (
          <AutoDisableRow value={data.is_auto_disable} onChange={setAttr('is_auto_disable')} />
        ) : (
          <Text size={26} color="brandText" style={[styles.plr32, styles.ptb20]}>
            {getCardDesc(data.card_type, '*', data)}
          </Text>
        )}
      </Group>
      {shows.prices && (
        <PriceRows
          form="kind"
          rows={data.discount_desc}
          mode={data.discount_mode}
          onChange={setAttr('discount_desc')}
          onEmpty={card.loadPrices}
        />
      )}
      <UseRulesSection card={card} />
    </>
  );
  if (isSold)
    return (
      <CardPage>
        <Remark color="brand" style={styles.plr48}>
          {soldText}
        </Remark>
        <Column>
          <Column style={styles.cards} {...inertIf(true)}>
            {cards}
          </Column>
          <Column
            accessibilityLabel={soldText}
            style={StyleSheet.absoluteFill}
            onPress={() => toastInfo(soldText)}
          />
        </Column>
      </CardPage>
    );
  return (
    <FormPage form={form} button={kind ? '保存设置' : '完成'}>
      {cards}
    </FormPage>
  );
});
