import { alert, fetchWith } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { whileHere } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { countsOf, type PlayCounts } from '@/stores/members/stadiumCMember';

interface MemberRow extends PlayCounts {
  has_vip_card?: number;
}

/**
 * Reads a member whose page is to open; of a list's `row` the counts hold. It tells a failure, and whoever leaves
 * meanwhile has given it up.
 */
export async function readToOpen(id: number, row?: PlayCounts) {
  const { stadiumCMember } = rootStore;
  // `fetchInfo` has one member come at a time, and would keep the next one away.
  const read = () => whileHere(stadiumCMember.readMember(id, stadiumCMember.info)).catch(alert().rejectWith);
  const member = { ...(await fetchWith('openMember', read)), ...(row && countsOf(row)) };
  stadiumCMember.setInfo(member);
  return member;
}

/** From the row of a list to the member's page; `fromPage` is the list to return to once the member is deleted. */
export async function openMember(navigation: Navigator, id: number, row: MemberRow, fromPage?: RouteName) {
  const item = await quietly(readToOpen(id, row));
  if (item && navigation.isFocused())
    rootStore.nav.push('StadiumInfoSettingVipInfo', { item, has_vip_card: row.has_vip_card ?? 0, fromPage });
}
