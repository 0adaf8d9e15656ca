/*
 * Shows 5000 rows in a LongList that starts from the end.
 */
import { Item } from 'kovan-component/item';
import { Column } from 'kovan-component/layout';
import { LongList } from 'kovan-component/list/LongList';

/**
 * Numbering makes the strings unique, so String can turn them into keys.
 */
const rows = Array.from({ length: 5000 }, (_, index) => `第 ${index + 1} 条`);

export const LongRows = () => (
  <Column height={900} color="white">
    <LongList
      fromEnd
      data={rows}
      keyExtractor={String}
      renderItem={({ item }) => <Item full label={item} divide />}
    />
  </Column>
);
