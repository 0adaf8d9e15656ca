import { ifSameVenue } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import type { VenueMember } from '@/stores/members/memberService';
import { type MemberCard, vipSettingService } from '@/stores/members/vipSettingService';
import { venueIdOf } from '@/stores/venueParams';

/** Parameters of the screens for a single card. */
export interface CardParams {
  item: MemberCard;
  member?: VenueMember;
}

/** Loads the cards that the member currently holds. */
export async function readCards(member: VenueMember, user_id = member.user_id): Promise<MemberCard[]> {
  const { data } = await ifSameVenue(
    vipSettingService.getVipCards({ stadium_id: venueIdOf(member), user_id }),
  );
  return data ?? [];
}

/** Loads the card's current state. Rejects if the member no longer holds it. */
export async function readCard(
  { id, user_id }: Pick<MemberCard, 'id' | 'user_id'>,
  member: VenueMember,
): Promise<MemberCard> {
  const card = (await readCards(member, user_id)).find((one) => one.id === id);
  if (!card) throw new Failure('会员卡不存在或已作废');
  return card;
}
