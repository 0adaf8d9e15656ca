import { fetchWith } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameUser } from 'kovan-state/scope';
import { memberService } from '../members/memberService';
import { billService } from './billService';

async function read(id: number) {
  const { data } = await ifSameUser(billService.getBillDetail(id, 1));
  const buyer = data?.items?.find((section) => section.class === 'user')?.items?.[0]?.click?.param;
  if (!Number(buyer?.is_vip)) return undefined;
  return (await ifSameUser(memberService.getMember({ id: Number(buyer?.id) }))).data?.stadium_id;
}

/**
 * Resolves to the id of the venue that sold a membership card, given the id of the sale. The sale doesn't
 * contain the venue, so this looks up the buyer, who is a member there. Resolves to `undefined` if the user
 * has only one venue, or if the buyer isn't a member.
 */
export const venueOfSale = async (id: number) =>
  rootStore.stadium.list.data.length > 1
    ? fetchWith('venueOfSale', {
        message: '加载中...',
        callback: () => read(id).catch(rootStore.alert.rejectWith),
      })
    : undefined;
