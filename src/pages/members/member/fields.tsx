import { formatDecimal } from 'kovan-component/dialogInput';
import type { TextInputProps } from 'kovan-component/input';
import type { ItemInputProps } from 'kovan-component/itemInput';
import { cutText } from 'kovan-util/text';
import { DescInputCard } from '@/components/form/DescInputCard';
import { AmountField } from '../fields/AmountField';

const maxRemarkLength = 135;

export const RemarkField = ({ setRef, defaultValue, onChange, onFocus }: TextInputProps) => (
  <DescInputCard
    title="备注"
    placeholder="在此处添加备注"
    height={330}
    maxNameLength={maxRemarkLength}
    format={(text) => cutText(text, maxRemarkLength)}
    defaultValue={String(defaultValue)}
    onValueChange={(text) => onChange?.(text)}
    setRef={setRef}
    onFocus={onFocus}
  />
);

/**
 * Formats a typed amount. Keeps a minus sign, so that validation rejects the amount instead of treating it as
 * positive.
 */
const formatSigned = (text: string) =>
  (text.startsWith('-') ? '-' : '') + formatDecimal(text.replace(/^-/, ''));

export const CostField = (input: ItemInputProps) => (
  <AmountField width={168} placeholder="例：50" format={formatSigned} {...input} />
);
