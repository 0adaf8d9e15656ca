import type { TextProps } from 'kovan-component/text';
import { PersonName } from '@/components/people/PersonName';
import type { VenueMember } from '@/stores/members/memberService';

/** Somebody without any name is told from the others by the end of the number. */
export const nameOfMember = ({ name, user_name, mobile }: VenueMember) =>
  name?.trim() || user_name || `会员${String(mobile ?? '').slice(-4)}`;

export const MemberName = ({ member, ...text }: TextProps & { member: VenueMember }) => (
  <PersonName name={nameOfMember(member)} own={member.user_name} {...text} />
);
