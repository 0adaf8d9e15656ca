import { OutlineButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import type { BillFilter } from '@/stores/orders/BillFilter';

/**
 * Buttons for the start and the end of the filter's period, one above the other. Each opens a date picker.
 */
export const PeriodPicker = observer(({ filter, between }: { filter: BillFilter; between: string }) => {
  const end = (name: string, text: string, isSet: boolean, pick: () => Promise<unknown>) => (
    <OutlineButton
      small
      height={80}
      accessibilityLabel={isSet ? `${name} ${text}` : name}
      textColor={isSet ? 'black' : 'text2'}
      onPress={() => ignoreFailure(pick())}
    >
      {text}
    </OutlineButton>
  );
  return (
    <Box>
      {end('开始时间', filter.time_from_text, filter.isFromValidDate, filter.pickerFrom)}
      <Text center size={28} lineHeight={36} color="text2">
        {between}
      </Text>
      {end('结束时间', filter.time_to_text, filter.isToValidDate, filter.pickerTo)}
    </Box>
  );
});
