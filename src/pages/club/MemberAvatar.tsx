/*
 * Draws a person's avatar with up to two marks on its right side, a crown at the top and a mute
 * sign at the bottom. The flags are independent, so both marks can show at once.
 */
import { Box, type BoxProps } from 'kovan-component/Box';
import { Avatar } from 'kovan-component/image';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { avatarOf } from '@/components/people/personText';
import type { ClubPerson } from '@/stores/club/types';

/**
 * The marks are placed relative to the box around the avatar. At an offset of -8, a mark of 36
 * sticks out by 8 and covers 28 of the avatar's 80.
 */
const styles = createStyle({
  mark: { position: 'absolute', right: -8, width: 36, height: 36, borderRadius: 18 },
  upper: { top: -8 },
  lower: { bottom: -8 },
});

/**
 * The caller's `style` comes after `styles.mark`, so it adds the vertical position without
 * replacing the shared shape.
 */
const Mark = ({ icon, color, style, ...props }: BoxProps & { icon: GlyphName }) => (
  <Box center role="img" color={color} {...props} style={[styles.mark, style]}>
    <Icons name={icon} size={24} color={color === 'brand' ? 'black' : 'white'} />
  </Box>
);

interface MemberAvatarProps {
  person: ClubPerson;
  isManager?: boolean;
  /** Whether the person has been muted in the club's chat. */
  isMuted?: boolean;
}

export const MemberAvatar = ({ person, isManager, isMuted }: MemberAvatarProps) => (
  <Box>
    <Avatar source={{ uri: avatarOf(person) }} size={80} />
    {isManager && <Mark icon="crown" aria-label="馆长" color="brand" style={styles.upper} />}
    {isMuted && <Mark icon="mute" aria-label="已禁言" color="text2" style={styles.lower} />}
  </Box>
);
