import { alert, fetchWith } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { ifSameScreen } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { countsOf, type PlayCounts } from '@/stores/members/stadiumCMember';

interface MemberRow extends PlayCounts {
  has_vip_card?: number;
}

/**
 * Loads a member before the member's page opens. If a list's `row` is given, its play and order counts
 * replace the loaded ones. Shows its own errors. Rejects without a message if the manager leaves the screen
 * meanwhile.
 */
export async function loadMemberToOpen(id: number, row?: PlayCounts) {
  const { stadiumCMember } = rootStore;
  // Don't use `fetchInfo`: it loads only one member at a time, and continues after the manager has left the
  // screen. Opening another member in the meantime would therefore fail.
  const read = () =>
    ifSameScreen(stadiumCMember.readMember(id, stadiumCMember.info)).catch(alert().rejectWith);
  const member = { ...(await fetchWith('openMember', read)), ...(row && countsOf(row)) };
  stadiumCMember.setInfo(member);
  return member;
}

/** Opens a member's page from a list row. `fromPage` is the list to return to if the member is deleted. */
export async function openMember(navigation: Navigator, id: number, row: MemberRow, fromPage?: RouteName) {
  const item = await ignoreFailure(loadMemberToOpen(id, row));
  if (item && navigation.isFocused())
    rootStore.nav.push('StadiumInfoSettingVipInfo', { item, has_vip_card: row.has_vip_card ?? 0, fromPage });
}
