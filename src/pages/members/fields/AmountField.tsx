import { decimal } from 'kovan-component/dialogInput';
import { ItemInput, type ItemInputProps } from 'kovan-component/itemInput';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { labelWidth } from './PickField';

/** Takes yuan, with two decimals at most. A `hint` says above it what the amount is. */
export const AmountField = ({ hint, ...input }: ItemInputProps & { hint?: string }) => (
  <>
    {hint ? (
      <Text size={26} color="brandText" style={[styles.plr32, styles.pt24]}>
        {hint}
      </Text>
    ) : null}
    <ItemInput width={labelWidth} suffix="元" keyboardType="decimal-pad" format={decimal} {...input} />
  </>
);
