import { decimal } from 'kovan-component/dialogInput';
import type { TextInputProps } from 'kovan-component/input';
import type { ItemInputProps } from 'kovan-component/itemInput';
import { cutText } from 'kovan-util/text';
import { DescInputCard } from '@/components/form/DescInputCard';
import { AmountField } from '../fields/AmountField';

const longestRemark = 135;

export const RemarkField = ({ setRef, defaultValue, onChange, onFocus }: TextInputProps) => (
  <DescInputCard
    title="备注"
    placeholder="在此处添加备注"
    height={330}
    maxNameLength={longestRemark}
    format={(text) => cutText(text, longestRemark)}
    defaultValue={String(defaultValue)}
    onValueChange={(text) => onChange?.(text)}
    setRef={setRef}
    onFocus={onFocus}
  />
);

/** A minus stays, to be refused: without it the amount would mean the opposite. */
const signed = (text: string) => (text.startsWith('-') ? '-' : '') + decimal(text.replace(/^-/, ''));

export const CostField = (input: ItemInputProps) => (
  <AmountField width={168} placeholder="例：50" format={signed} {...input} />
);
