import { Box } from 'kovan-component/Box';
import { useInk } from 'kovan-component/ground';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { nameOf } from '@/stores/club/texts';
import type { ClubPerson } from '@/stores/club/types';
import { MemberAvatar } from './MemberAvatar';

const styles = createStyle({ cell: { width: 120, gap: 8 } });

interface PersonCellProps {
  person: ClubPerson;
  /** Stands for the name. */
  caption?: string;
  isManager?: boolean;
}

/** Somebody among others, side by side. */
export function PersonCell({ person, caption = nameOf(person), isManager }: PersonCellProps) {
  const ink = useInk();
  return (
    <Box centerH style={styles.cell}>
      <MemberAvatar person={person} isManager={isManager} />
      <Text center size={26} lineHeight={36} color={nameOf(person) ? ink.text : ink.text2} numberOfLines={1}>
        {caption}
      </Text>
    </Box>
  );
}
