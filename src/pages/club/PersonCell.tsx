/*
 * Stacks an avatar over one line of text in a cell of fixed width, so that a row of people keeps
 * even spacing however long the names are.
 */
import { Box } from 'kovan-component/Box';
import { usePalette } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { nameOf } from '@/stores/club/texts';
import type { ClubPerson } from '@/stores/club/types';
import { MemberAvatar } from './MemberAvatar';

const styles = createStyle({ cell: { width: 120, gap: 8 } });

interface PersonCellProps {
  person: ClubPerson;
  /** Shown instead of the name. */
  caption?: string;
  isManager?: boolean;
}

/** A person's avatar and name, for a row of several people. */
export function PersonCell({ person, caption = nameOf(person), isManager }: PersonCellProps) {
  const palette = usePalette();
  // The text colour depends on the person's name even if a caption is shown instead, so a caption
  // for a person without a name is drawn in `text2`.
  return (
    <Box centerH style={styles.cell}>
      <MemberAvatar person={person} isManager={isManager} />
      <Text
        center
        size={26}
        lineHeight={36}
        color={nameOf(person) ? palette.text : palette.text2}
        numberOfLines={1}
      >
        {caption}
      </Text>
    </Box>
  );
}
