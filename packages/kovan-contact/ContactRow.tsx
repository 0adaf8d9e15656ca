import { Box, Button } from 'kovan-component/Box';
import { useInk } from 'kovan-component/ground';
import { Text } from 'kovan-component/text';
import { Radio } from 'kovan-component/toggles';
import { Art } from 'kovan-icon/Art';
import { createStyle } from 'kovan-style/style';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import type { PhoneBook } from './PhoneBook';
import type { ContactRecord } from './records';

export interface RowLook {
  /** A person's picture at the left. */
  icon?: boolean;
  showMobile?: boolean;
  /** The letter bar takes the place of the ticks. */
  quickWordVisible?: boolean;
}

interface ContactRowProps extends RowLook {
  book: PhoneBook;
  contact: ContactRecord;
  isLast: boolean;
}

const styles = createStyle({ row: { gap: 24, paddingHorizontal: 32 }, besideBar: { paddingRight: 88 } });

export const ContactRow = observer(({ book, contact, isLast, ...look }: ContactRowProps) => {
  const ink = useInk();
  const { name, mobile } = contact;
  const isBarred = book.barred.has(mobile);
  const isChecked = !isBarred && book.checked.has(mobile);
  return (
    <Box height={100}>
      <Button
        row
        centerV
        height={96}
        disabled={isBarred}
        {...(book.props.multi !== false && { accessibilityRole: 'checkbox', 'aria-checked': isChecked })}
        style={[styles.row, look.quickWordVisible && styles.besideBar]}
        onPress={() => book.tap(mobile)}
      >
        {look.icon && <Art name="person" width={54} />}
        <Text bold size={32} color={isBarred ? ink.text2 : ink.text} numberOfLines={1} style={styles.flex}>
          {name}
        </Text>
        {look.showMobile && (
          <Text size={28} color={ink.text2}>
            {mobileFilter(mobile)}
          </Text>
        )}
        {isBarred ? (
          <Text size={28} color={ink.text2}>
            已添加
          </Text>
        ) : (
          !look.quickWordVisible && <Radio enable={isChecked} />
        )}
      </Button>
      {!isLast && <Box height={2} color={ink.line} style={styles.mlr32} />}
    </Box>
  );
});
