import { Box } from 'kovan-component/Box';
import { SearchField } from 'kovan-component/SearchField';
import { styles } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { useEffect } from 'react';
import { ContactList } from './ContactList';
import type { RowOptions } from './ContactRow';
import { type PickerProps, usePhoneBook } from './usePhoneBook';

interface ContactWhiteProps extends PickerProps, RowOptions {
  /** Makes the area around the search field white. By default it is black, like the header. */
  lightSearchView?: boolean;
}

/** The light contact picker. It has no submit button: the screen submits through `ref`. */
export function ContactWhite(props: ContactWhiteProps) {
  const { icon = true, quickWordVisible = true, showMobile, lightSearchView } = props;
  const book = usePhoneBook(props);
  useEffect(() => eventBus.registerRightEvent(book.onSelectAll), [book]);
  return (
    <Box flex color="white">
      <Box color={lightSearchView ? 'white' : 'black'} style={[styles.plr32, styles.ptb16]}>
        <SearchField fill={lightSearchView ? 'bg' : undefined} returnKeyType="done" onChange={book.search} />
      </Box>
      <ContactList book={book} icon={icon} quickWordVisible={quickWordVisible} showMobile={showMobile} />
    </Box>
  );
}
