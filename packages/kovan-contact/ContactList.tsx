import { Box } from 'kovan-component/Box';
import { useInk } from 'kovan-component/ground';
import { LongList, type LongListHandle } from 'kovan-component/list/LongList';
import { Empty, Loading } from 'kovan-component/states';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useLayoutEffect, useMemo, useRef } from 'react';
import { ContactRow, type RowLook } from './ContactRow';
import { LetterHead } from './LetterHead';
import { MoreContacts } from './MoreContacts';
import type { PhoneBook } from './PhoneBook';
import { QuickWordBar } from './QuickWordBar';
import type { ContactRecord } from './records';

/** A section's letter, or a contact. */
type Line = string | { contact: ContactRecord; isLast: boolean };

interface ContactListProps extends RowLook {
  book: PhoneBook;
  /** In the place of a phone book that gave nobody. */
  empty?: ReactNode;
}

const stayAtTop = { disabled: true };

/** The sections that the search leaves. */
export const ContactList = observer(({ book, empty, ...look }: ContactListProps) => {
  const ink = useInk();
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
  // What a search finds is read from the top.
  useLayoutEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [book.text]);
  if (!book.contacts) return <Loading />;
  const more = <MoreContacts of={book.contacts} onAdd={book.read} />;
  if (!lines.length)
    return (
      <Box flex>
        {more}
        {book.contacts.length ? <Empty text="找不到符合结果" /> : empty}
      </Box>
    );

  const draw = ({ item }: { item: Line }) =>
    typeof item === 'string' ? <LetterHead letter={item} /> : <ContactRow book={book} {...item} {...look} />;
  const jump = (letter: string) =>
    list.current?.scrollToIndex({ index: lines.indexOf(letter), animated: true });
  return (
    <Box flex>
      {more}
      <LongList
        ref={list}
        maintainVisibleContentPosition={stayAtTop}
        data={lines}
        keyExtractor={(line) => (typeof line === 'string' ? line : line.contact.mobile)}
        getItemType={(line) => typeof line}
        renderItem={draw}
      />
      {look.quickWordVisible && <QuickWordBar list={sections} right={0} color={ink.info} onPress={jump} />}
    </Box>
  );
});
