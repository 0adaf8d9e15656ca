import type { TextProps } from 'kovan-component/text';
import { PersonName } from '@/components/people/PersonName';
import type { VenueMember } from '@/stores/members/memberService';

/** Somebody without any name is told from the others by the end of the number. */
const nameOf = ({ name, user_name, mobile }: VenueMember) =>
  name?.trim() || user_name || `会员${(mobile ?? '').slice(-4)}`;

export const MemberName = ({ member, ...text }: TextProps & { member: VenueMember }) => (
  <PersonName name={nameOf(member)} own={member.user_name} {...text} />
);
