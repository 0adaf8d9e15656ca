import { formatDecimal } from 'kovan-component/dialogInput';
import { ItemInput } from 'kovan-component/itemInput';
import { Card, Row } from 'kovan-component/layout';
import { PickerRow } from 'kovan-component/PickerRow';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { numToChinese } from 'kovan-util/numerals';
import { observer } from 'mobx-react-lite';
import type { TextInput } from 'react-native';
import { hasFaceValue, type RechargeRule, ruleFieldKey } from '@/stores/members/cardSetting';
import { MonthValid } from './MonthValid';

const amountFields = [
  { name: 'face_value', label: '面值', placeholder: '请填写面值' },
  { name: 'sale_price', label: '售价', placeholder: '请填写价格' },
] as const;

interface Props {
  rule: RechargeRule;
  /** Index of `rule` in `recharge_rules`. */
  at: number;
  /** The inputs of all rules, keyed by `ruleFieldKey`. The page uses them to focus an invalid field. */
  inputs: Map<string, TextInput | null>;
}

/** Form for one kind of card: its face value, price and validity. */
export const RuleCard = observer(({ rule, at, inputs }: Props) => {
  const { data, editRule, removeRechargeRule } = rootStore.stadiumVipSetting;
  const title = `类型${numToChinese(at + 1)}`;

  async function pickMonths() {
    const valid_month = await MonthValid.pickerWith(rule.valid_month);
    if (valid_month !== undefined) editRule(at, { valid_month });
  }

  return (
    <Card role="group" aria-label={title} color="white" overflow="hidden" style={styles.mb16}>
      <Row spread centerV height={88} style={styles.pl32}>
        <Text bold size={32} color="black">
          {title}
        </Text>
        {data.recharge_rules.length > 1 && (
          <TextButton color="danger" style={styles.plr32} onPress={() => removeRechargeRule(at)}>
            删除
          </TextButton>
        )}
      </Row>
      {amountFields.slice(hasFaceValue(rule) ? 0 : 1).map(({ name, ...texts }) => (
        <ItemInput
          key={name}
          {...texts}
          suffix="元"
          keyboardType="decimal-pad"
          format={formatDecimal}
          setRef={(input) => void inputs.set(ruleFieldKey(at, name), input)}
          defaultValue={rule[name]}
          onChange={(text) => editRule(at, { [name]: text })}
        />
      ))}
      <PickerRow
        label="购卡之日起有效期"
        placeholder=" 请选择有效期长度"
        value={MonthValid.getMonthText(rule.valid_month)}
        onPress={pickMonths}
      />
    </Card>
  );
});
