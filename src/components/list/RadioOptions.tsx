import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';

const styles = createStyle({
  option: { height: 96, paddingHorizontal: 32 },
  line: { position: 'absolute', top: 0, left: 32, right: 0, height: 2 },
});

interface OptionsProps {
  choices: readonly { value: number; label: string }[];
  chosen: number;
  /** Returns the `onPress` handler of an option. */
  choose: (value: number) => () => unknown;
  /** Background of the options that aren't chosen. If omitted, lines separate the options. */
  unselectedColor?: Color;
}

/** Radio buttons for the panel of a `DropdownArea`. */
export const RadioOptions = ({ choices, chosen, choose, unselectedColor }: OptionsProps) => (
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
          color={isChosen ? 'white' : unselectedColor}
          style={styles.option}
          onPress={choose(value)}
        >
          {at > 0 && !unselectedColor && <Box color="underline" style={styles.line} />}
          <Text size={32} bold={isChosen} color={isChosen ? 'brandText' : 'black'}>
            {label}
          </Text>
          {isChosen && <Icons name="check" size={40} color="brandText" />}
        </Button>
      );
    })}
  </Box>
);
