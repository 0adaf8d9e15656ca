import { memberCards } from '../../data/members';
import { type Call, type Routes, refuse } from '../../types';
import { venueOf } from '../venue';

export const cardOf = ({ world, params }: Call, id: unknown) =>
  memberCards(world).find(
    (card) => card.id === Number(id) && card.stadium_id === Number(params.stadium_id),
  ) ?? refuse('会员卡不存在');

export const cardsOf = (call: Call) => {
  const { id } = venueOf(call);
  return memberCards(call.world).filter(
    ({ stadium_id, mobile }) => stadium_id === id && mobile === call.params.mobile,
  );
};

/** The cards that members hold, and their history. */
export const heldCards: Routes = {
  'POST stadium-vip-card-setting/list': (call) =>
    cardsOf(call).map((card) => ({ ...card, stadium_name: venueOf(call).name })),
};
