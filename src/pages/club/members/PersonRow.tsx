import { Box, type ButtonProps } from 'kovan-component/Box';
import { Container } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Radio } from 'kovan-component/toggles';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { nameOf } from '@/stores/club/texts';
import type { ClubPerson } from '@/stores/club/types';
import { MemberAvatar } from '../MemberAvatar';

const styles = createStyle({
  // A finger between two rows hits neither.
  place: { paddingVertical: 8 },
  row: { minHeight: 112, paddingHorizontal: 32, gap: 24 },
});

interface PersonRowProps extends Pick<ButtonProps, 'onPress'> {
  person: ClubPerson;
  /** Under the name. */
  note?: string;
  isManager?: boolean;
  isMuted?: boolean;
  /** Given, it is a row to tick. */
  isChecked?: boolean;
  /** Stands at the right. */
  children?: ReactNode;
}

/** Somebody in a white list. */
export function PersonRow({ person, note, isChecked, children, onPress, ...marks }: PersonRowProps) {
  const isTicked = isChecked !== undefined;
  return (
    <Box style={styles.place}>
      <Container
        row
        centerV
        style={styles.row}
        onPress={onPress}
        {...(isTicked && { accessibilityRole: 'checkbox', 'aria-checked': isChecked })}
      >
        <MemberAvatar person={person} {...marks} />
        <Box flex>
          <Text bold size={32} lineHeight={46} color="black" numberOfLines={1}>
            {nameOf(person)}
          </Text>
          {note ? (
            <Text size={28} lineHeight={40} color="text2" numberOfLines={1}>
              {note}
            </Text>
          ) : null}
        </Box>
        {isTicked && <Radio enable={isChecked} />}
        {children}
      </Container>
    </Box>
  );
}
