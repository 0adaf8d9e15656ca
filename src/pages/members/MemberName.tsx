import { useInk } from 'kovan-component/ground';
import { Text, type TextProps } from 'kovan-component/text';
import type { VenueMember } from '@/stores/members/memberService';
import { nameOf } from './memberText';

/** The name that the venue gave, and the player's own behind it where that is another. */
export function MemberName({ member, size = 32, ...text }: TextProps & { member: VenueMember }) {
  const ink = useInk();
  const name = nameOf(member);
  return (
    <Text size={size} lineHeight={size + 14} color={ink.text} numberOfLines={2} {...text}>
      <Text bold>{name}</Text>
      {member.user_name && member.user_name !== name ? (
        <Text size={size - 6}>{` (${member.user_name})`}</Text>
      ) : null}
    </Text>
  );
}
