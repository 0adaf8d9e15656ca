import type { TextProps } from 'kovan-component/text';
import { PersonName } from '@/components/people/PersonName';
import type { VenueMember } from '@/stores/members/memberService';

/** Returns the member's name, or else the last four digits of their phone number. */
export const nameOfMember = ({ name, user_name, mobile }: VenueMember) =>
  name?.trim() || user_name || `会员${String(mobile ?? '').slice(-4)}`;

export const MemberName = ({ member, ...text }: TextProps & { member: VenueMember }) => (
  <PersonName name={nameOfMember(member)} ownName={member.user_name} {...text} />
);
