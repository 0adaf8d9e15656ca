import { currentScope, inScope } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import type { VenueMember } from '@/stores/members/memberService';
import { type MemberCard, vipSettingService } from '@/stores/members/vipSettingService';

/** The parameters of the pages about one card. */
export interface CardParams {
  item: MemberCard;
  member?: VenueMember;
}

/** The card as the servers have it now. */
export async function readCard({ id, user_id }: MemberCard, member: VenueMember): Promise<MemberCard> {
  const holder = { stadium_id: currentScope().venue, user_id: user_id ?? member.user_id };
  const { data } = await inScope(vipSettingService.getVipCards(holder));
  const card = data?.find((one) => one.id === id);
  if (!card) throw new Failure('会员卡不存在或已作废');
  return card;
}
