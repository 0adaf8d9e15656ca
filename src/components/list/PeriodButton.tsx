import { Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { yearMonthPicker, yearPicker } from 'kovan-state/picker/pickers';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';

const units = {
  month: {
    title: (month: string) => `${month.replace('-', '年')}月`,
    pick: async (month: string) => (await yearMonthPicker.pickerWith(`${month}-02`)).join('-'),
  },
  year: {
    title: (year: string) => `${year}年`,
    pick: async (year: string) => (await yearPicker.pickerWith(year))[0],
  },
};

export interface PeriodButtonProps {
  unit: keyof typeof units;
  /** A month "YYYY-MM" or a year "YYYY". */
  period: string;
  /** Also called when the same period is chosen again. */
  onChange: (period: string) => void;
}

const styles = createStyle({ period: { alignSelf: 'flex-start', paddingHorizontal: 32, columnGap: 12 } });

/** Shows the month or year of the list below it. A tap opens the picker. */
export function PeriodButton({ unit, period, onChange }: PeriodButtonProps) {
  const { title, pick } = units[unit];
  async function choose() {
    const chosen = await ignoreFailure(pick(period));
    if (chosen) onChange(chosen);
  }
  return (
    <Button row centerV height={88} style={styles.period} onPress={choose}>
      <Text size={34} color="white" family="DINCondensed-Bold">
        {title(period)}
      </Text>
      <Icons name="arrow_down" size={24} color="text2Dark" />
    </Button>
  );
}
