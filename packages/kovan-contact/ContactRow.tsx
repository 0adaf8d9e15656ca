import { Box, Button } from 'kovan-component/Box';
import { usePalette } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';
import { Radio } from 'kovan-component/toggles';
import { Illustration } from 'kovan-icon/Illustration';
import { createStyle } from 'kovan-style/style';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import type { PhoneBook } from './PhoneBook';
import type { ContactRecord } from './records';

export interface RowOptions {
  /** Shows a person icon on the left. */
  icon?: boolean;
  showMobile?: boolean;
  /** Shows a bar of letters for jumping through the list, instead of the tick marks. */
  quickWordVisible?: boolean;
}

interface ContactRowProps extends RowOptions {
  book: PhoneBook;
  contact: ContactRecord;
  isLast: boolean;
}

const styles = createStyle({ row: { gap: 24, paddingHorizontal: 32 }, besideBar: { paddingRight: 88 } });

export const ContactRow = observer(({ book, contact, isLast, ...options }: ContactRowProps) => {
  const palette = usePalette();
  const { name, mobile } = contact;
  const isDisabled = book.disabledNumbers.has(mobile);
  const isChecked = !isDisabled && book.checked.has(mobile);
  return (
    <Box height={100}>
      <Button
        row
        centerV
        height={96}
        disabled={isDisabled}
        {...(book.props.multi !== false && { accessibilityRole: 'checkbox', 'aria-checked': isChecked })}
        style={[styles.row, options.quickWordVisible && styles.besideBar]}
        onPress={() => book.tap(mobile)}
      >
        {options.icon && <Illustration name="person" width={54} />}
        <Text
          bold
          size={32}
          color={isDisabled ? palette.text2 : palette.text}
          numberOfLines={1}
          style={styles.flex}
        >
          {name}
        </Text>
        {options.showMobile && (
          <Text size={28} color={palette.text2}>
            {mobileFilter(mobile)}
          </Text>
        )}
        {isDisabled ? (
          <Text size={28} color={palette.text2}>
            已添加
          </Text>
        ) : (
          !options.quickWordVisible && <Radio enable={isChecked} />
        )}
      </Button>
      {!isLast && <Box height={2} color={palette.line} style={styles.mlr32} />}
    </Box>
  );
});
