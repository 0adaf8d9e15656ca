import { fetchWith } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { quietly } from 'kovan-util/failure';
import type { PlayCounts } from '@/stores/members/stadiumCMember';

interface MemberRow extends PlayCounts {
  has_vip_card?: number;
}

/** From the row of a list to the member's page; `fromPage` is the list to return to once the member is deleted. */
export async function openMember(navigation: Navigator, id: number, row: MemberRow, fromPage?: RouteName) {
  const { stadiumCMember, nav } = rootStore;
  const item = await quietly(fetchWith('openMember', () => stadiumCMember.fetchInfo(id, row)));
  if (item && navigation.isFocused())
    nav.push('StadiumInfoSettingVipInfo', { item, has_vip_card: row.has_vip_card ?? 0, fromPage });
}
