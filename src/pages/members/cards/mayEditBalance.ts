import { rootStore } from 'kovan-state/rootStore';
import { kindOf, toNumber } from '@/components/cardFace/wording';
import { fieldsOfKind } from '@/stores/members/cardKind';
import type { MemberCard } from '@/stores/members/vipSettingService';

/** Whether the card's balance can be edited. The platform only allows this for some venues. */
export const mayEditBalance = (card: MemberCard): boolean =>
  Boolean(fieldsOfKind(kindOf(card)).money) && toNumber(rootStore.stadium.info.ext_setting?.is_edit_vip) > 0;
