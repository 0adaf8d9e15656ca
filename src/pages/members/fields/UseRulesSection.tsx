import { TextInput } from 'kovan-component/input';
import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Group } from '@/components/form/FormPage';
import { type CardFieldProps, OtherGoodsRow, RechargeRow } from './kindFields';
import { UnusablePeriods } from './UnusablePeriods';

const styles = createStyle({
  goods: { marginHorizontal: 32, marginVertical: 24, padding: 20 },
  text: { textAlignVertical: 'top' },
});

/**
 * Form section for the periods in which a card can't be used, and for the other goods that its balance can
 * pay for.
 */
export const UseRulesSection = observer(({ card, showDesc }: CardFieldProps & { showDesc?: boolean }) => {
  const { data, setAttr } = card;
  return (
    <Group title="使用规则">
      {showDesc && (
        <Text size={26} color="brandText" style={styles.plr32}>
          不选择不可用时段默认所有时段可用
        </Text>
      )}
      <UnusablePeriods card={card} />
      {card.shows.money && (
        <>
          <OtherGoodsRow value={data.allow_other} onChange={setAttr('allow_other')} />
          <RechargeRow value={data.is_recharge} onChange={setAttr('is_recharge')} />
          <Column height={176} borderRadius={16} color="bg" style={styles.goods}>
            <TextInput
              multiline
              accessibilityLabel="允许购买的商品"
              placeholder={
                '请在此备注允许购买的商品的名称，如球拍、饮料等，\n不备注视为允许购买场馆内所有商品'
              }
              placeholderTextColor="text2"
              fontSize={data.allow_other_desc ? 28 : 24}
              editable={data.allow_other > 0}
              defaultValue={data.allow_other_desc}
              onChange={setAttr('allow_other_desc')}
              style={styles.text}
            />
          </Column>
        </>
      )}
    </Group>
  );
});
