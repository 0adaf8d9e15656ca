import { OutlineButton } from 'kovan-component/ActionButton';
import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import type { BillFilter } from '@/stores/orders/BillFilter';
import type { Choice } from '@/stores/orders/presets';

const styles = createStyle({
  option: { height: 96, paddingHorizontal: 32 },
  line: { position: 'absolute', top: 0, left: 32, right: 0, height: 2 },
});

interface OptionsProps {
  choices: readonly Choice[];
  chosen: number;
  /** Answers the tap. */
  choose: (value: number) => () => unknown;
  /** Of those that aren't chosen, in place of lines between them. */
  fill?: Color;
}

export const Options = ({ choices, chosen, choose, fill }: OptionsProps) => (
  <Box role="radiogroup">
    {choices.map(({ value, label }, at) => {
      const isChosen = value === chosen;
      return (
        <Button
          key={value}
          row
          centerV
          spread
          accessibilityRole="radio"
          aria-checked={isChosen}
          color={isChosen ? 'white' : fill}
          style={styles.option}
          onPress={choose(value)}
        >
          {at > 0 && !fill && <Box color="underline" style={styles.line} />}
          <Text size={32} bold={isChosen} color={isChosen ? 'brandText' : 'black'}>
            {label}
          </Text>
          {isChosen && <Icons name="check" size={40} color="brandText" />}
        </Button>
      );
    })}
  </Box>
);

/** The two ends of the period, one over the other; each opens the picker. */
export const Period = observer(({ filter, between }: { filter: BillFilter; between: string }) => {
  const end = (name: string, text: string, isSet: boolean, pick: () => Promise<unknown>) => (
    <OutlineButton
      small
      height={80}
      accessibilityLabel={isSet ? `${name} ${text}` : name}
      textColor={isSet ? 'black' : 'text2'}
      onPress={() => quietly(pick())}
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
