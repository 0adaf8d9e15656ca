import { formatDecimal } from 'kovan-component/dialogInput';
import { ItemInput, type ItemInputProps } from 'kovan-component/itemInput';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { labelWidth } from './PickField';

/** Input for an amount in yuan, with at most two decimals. `hint` is shown above it. */
export const AmountField = ({ hint, ...input }: ItemInputProps & { hint?: string }) => (
  <>
    {hint ? (
      <Text size={26} color="brandText" style={[styles.plr32, styles.pt24]}>
        {hint}
      </Text>
    ) : null}
    <ItemInput width={labelWidth} suffix="元" keyboardType="decimal-pad" format={formatDecimal} {...input} />
  </>
);
