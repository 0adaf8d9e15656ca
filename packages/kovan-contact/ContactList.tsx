import { Box } from 'kovan-component/Box';
import { LongList, type LongListHandle } from 'kovan-component/list/LongList';
import { usePalette } from 'kovan-component/palette';
import { Empty, Loading } from 'kovan-component/states';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useLayoutEffect, useMemo, useRef } from 'react';
import { ContactRow, type RowOptions } from './ContactRow';
import { LetterHead } from './LetterHead';
import { MoreContacts } from './MoreContacts';
import type { PhoneBook } from './PhoneBook';
import { QuickWordBar } from './QuickWordBar';
import type { ContactRecord } from './records';

/** A section's letter, or a contact. */
type Line = string | { contact: ContactRecord; isLast: boolean };

interface ContactListProps extends RowOptions {
  book: PhoneBook;
  /** Shown if the phone book has no contacts. */
  empty?: ReactNode;
}

const noScrollAnchoring = { disabled: true };

/** The contacts that match the search, in sections by letter. */
export const ContactList = observer(({ book, empty, ...rowOptions }: ContactListProps) => {
  const palette = usePalette();
  const list = useRef<LongListHandle<Line>>(null);
  const sections = book.contacts_for_section;
  const lines = useMemo(
    () =>
      sections.flatMap(({ header, items }): Line[] => [
        header,
        ...items.map((contact, index) => ({ contact, isLast: index === items.length - 1 })),
      ]),
    [sections],
  );
  // Shows search results from the top.
  useLayoutEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [book.text]);
  if (!book.contacts) return <Loading />;
  const more = <MoreContacts loadedContacts={book.contacts} onAdd={book.read} />;
  if (!lines.length)
    return (
      <Box flex>
        {more}
        {book.contacts.length ? <Empty text="找不到符合结果" /> : empty}
      </Box>
    );

  const renderLine = ({ item }: { item: Line }) =>
    typeof item === 'string' ? (
      <LetterHead letter={item} />
    ) : (
      <ContactRow book={book} {...item} {...rowOptions} />
    );
  const scrollToLetter = (letter: string) =>
    list.current?.scrollToIndex({ index: lines.indexOf(letter), animated: true });
  return (
    <Box flex>
      {more}
      <LongList
        ref={list}
        maintainVisibleContentPosition={noScrollAnchoring}
        data={lines}
        keyExtractor={(line) => (typeof line === 'string' ? line : line.contact.mobile)}
        getItemType={(line) => typeof line}
        renderItem={renderLine}
      />
      {rowOptions.quickWordVisible && (
        <QuickWordBar list={sections} right={0} color={palette.info} onPress={scrollToLetter} />
      )}
    </Box>
  );
});
