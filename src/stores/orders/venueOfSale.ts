import { fetchWith } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { forUser } from 'kovan-state/scope';
import { memberService } from '../members/memberService';
import { billService } from './billService';

async function read(id: number) {
  const { data } = await forUser(billService.getBillDetail(id, 1));
  const buyer = data?.items?.find((section) => section.class === 'user')?.items?.[0]?.click?.param;
  if (!Number(buyer?.is_vip)) return undefined;
  return (await forUser(memberService.getMember({ id: Number(buyer?.id) }))).data?.stadium_id;
}

/** The order of a membership card names no venue, but whoever has bought the card is a member of one. */
export const venueOfSale = async (id: number) =>
  // With one venue there is nothing to find out.
  rootStore.stadium.list.data.length > 1
    ? fetchWith('venueOfSale', {
        message: '加载中...',
        callback: () => read(id).catch(rootStore.alert.rejectWith),
      })
    : undefined;
