import type { ItemInputProps } from 'kovan-component/itemInput';
import { formatTime } from 'kovan-util/date';
import { telOrMobileFormat } from 'kovan-util/phone';
import type { Rule } from 'kovan-util/validate';
import { amountRules } from '../amountRules';

export const blank = {
  wire_name: '',
  size: '',
  /** Yuan, as typed. */
  money: '',
  take_time: '',
  username: '',
  mobile: '',
  remark: '',
};

export type WireBillForm = typeof blank;

interface Line extends Pick<ItemInputProps, 'keyboardType' | 'format'> {
  field: keyof WireBillForm;
  label: string;
  placeholder: string;
  unit?: string;
  /** Name of the field in error messages, if it differs from `label`. */
  name?: string;
}

export const formFields: Line[] = [
  { field: 'wire_name', label: '球线名称', placeholder: '填写球线名称' },
  { field: 'size', label: '拉力', placeholder: '填写绑线拉力', unit: '磅', keyboardType: 'decimal-pad' },
  { field: 'money', label: '价格', placeholder: '填写价格信息', unit: '元', keyboardType: 'decimal-pad' },
  { field: 'take_time', label: '取拍时间', placeholder: '请选择取拍时间' },
  { field: 'username', label: '球友姓名', placeholder: '填写球友姓名' },
  {
    field: 'mobile',
    label: '球友手机',
    placeholder: '填写球友手机号',
    name: '手机号',
    keyboardType: 'number-pad',
    format: telOrMobileFormat,
  },
  { field: 'remark', label: '备注', placeholder: '绑定要求备注信息' },
];

export const rules: Rule<WireBillForm>[] = formFields.flatMap(({ field, label, name = label }) => [
  { field, test: 'required', message: `请填写“${name}”` },
  ...(field === 'money' ? amountRules<WireBillForm>('money', 0) : []),
]);

export const takeTimeText = (time: string) => formatTime('YYYY年MM月DD日 HH:mm', time);
