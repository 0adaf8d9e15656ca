import { inScope } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import type { VenueMember } from '@/stores/members/memberService';
import { type MemberCard, vipSettingService } from '@/stores/members/vipSettingService';
import { venueOf } from '@/stores/ofVenue';

/** The parameters of the pages about one card. */
export interface CardParams {
  item: MemberCard;
  member?: VenueMember;
}

/** The cards that the member holds now. */
export async function readCards(member: VenueMember, user_id = member.user_id): Promise<MemberCard[]> {
  const { data } = await inScope(vipSettingService.getVipCards({ stadium_id: venueOf(member), user_id }));
  return data ?? [];
}

/** The card as the servers have it now. */
export async function readCard(
  { id, user_id }: Pick<MemberCard, 'id' | 'user_id'>,
  member: VenueMember,
): Promise<MemberCard> {
  const card = (await readCards(member, user_id)).find((one) => one.id === id);
  if (!card) throw new Failure('会员卡不存在或已作废');
  return card;
}
