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
  // This padding isn't tappable: a tap between two rows hits neither.
  place: { paddingVertical: 8 },
  row: { minHeight: 112, paddingHorizontal: 32, gap: 24 },
});

interface PersonRowProps extends Pick<ButtonProps, 'onPress'> {
  person: ClubPerson;
  /** Shown under the name. */
  note?: string;
  isManager?: boolean;
  isMuted?: boolean;
  /** If this is set, even to `false`, the row is a checkbox. */
  isChecked?: boolean;
  /** Shown at the right end of the row. */
  children?: ReactNode;
}

/** A row with a person's avatar and name, for lists on a white background. */
export function PersonRow({ person, note, isChecked, children, onPress, ...marks }: PersonRowProps) {
  const isCheckbox = isChecked !== undefined;
  return (
    <Box style={styles.place}>
      <Container
        row
        centerV
        style={styles.row}
        onPress={onPress}
        {...(isCheckbox && { accessibilityRole: 'checkbox', 'aria-checked': isChecked })}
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
        {isCheckbox && <Radio enable={isChecked} />}
        {children}
      </Container>
    </Box>
  );
}
