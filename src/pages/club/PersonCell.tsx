import { Box } from 'kovan-component/Box';
import { useInk } from 'kovan-component/ground';
import { Avatar } from 'kovan-component/image';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { avatarOf } from '@/components/people/personText';
import { nameOf } from '@/stores/club/texts';
import type { ClubPerson } from '@/stores/club/types';

const styles = createStyle({
  cell: { width: 120, gap: 8 },
  manager: { position: 'absolute', top: -8, right: -8, width: 36, height: 36, borderRadius: 18 },
});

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
      <Box>
        <Avatar source={{ uri: avatarOf(person) }} size={80} />
        {isManager && (
          <Box center role="img" aria-label="馆长" color="brand" style={styles.manager}>
            <Icons name="crown" size={24} color="black" />
          </Box>
        )}
      </Box>
      <Text center size={26} lineHeight={36} color={nameOf(person) ? ink.text : ink.text2} numberOfLines={1}>
        {caption}
      </Text>
    </Box>
  );
}
