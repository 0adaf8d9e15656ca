import { rootStore } from 'kovan-state/rootStore';
import { kindOf, numberOf } from '@/components/cardFace/wording';
import { fieldsOfKind } from '@/stores/members/cardKind';
import type { MemberCard } from '@/stores/members/vipSettingService';

/** The platform lets only some venues set what a card holds. */
export const mayEditBalance = (card: MemberCard): boolean =>
  Boolean(fieldsOfKind(kindOf(card)).money) && numberOf(rootStore.stadium.info.ext_setting?.is_edit_vip) > 0;
