import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { RootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { defaultLoadingText } from 'kovan-state/toast';
import { networkBusyText } from 'kovan-util/apiResult';
import { Failure, ignoreFailure } from 'kovan-util/failure';

/**
 * Permission that staff need to see a venue's application. It is the same as for editing the venue, because
 * an application shows the manager's documents and sets the prices that players pay.
 */
export const applicationPermission = 'stadium-info';

const underReview = [0, 1];
/**
 * Pages that show the progress of a venue's application once the platform has reviewed it, by `apply_stage`.
 */
export const stagePages: Record<number, RouteName> = {
  2: 'ApplySucceedWithNoticeStaffPage',
  3: 'ApplySucceedForInstallPage',
};

/**
 * Loads the remaining stores, then resolves to `applyController`. Only managers without an approved venue
 * have to wait for this.
 */
const loadApplyController = (root: RootStore) => root.boot.loadStores('all').then(() => root.applyController);

async function enterVenue(root: RootStore, venue: VenueRecord) {
  const { init, permission } = root;
  if (await init.checkServiceBlock(venue.id, false)) return;
  const status = Number(venue.apply_status);
  if (status === 2) return init.initStadium(true, { inviteStatus: 3 });
  await Promise.all([
    ignoreFailure(loadApplyController(root).then(({ getStadiumSubmitLog }) => getStadiumSubmitLog(venue.id))),
    permission.fetchList(venue.id),
  ]);
  const showsProgress = underReview.includes(status) && permission.isAllowed(applicationPermission);
  return init.goApplyIntro(venue, showsProgress ? stagePages[Number(venue.apply_stage)] : undefined);
}

async function enterWithoutVenue(root: RootStore) {
  const { nav, init } = root;
  // Only tells the servers that there is a manager without a venue. The response isn't used.
  await ignoreFailure(loadApplyController(root).then(({ getSearchAudit }) => getSearchAudit()));
  nav.replacePure('IntroIndexUnEntryPage');
  init.postOpenTimes(0);
}

async function enter(root: RootStore) {
  // Use `fetchNewList`, because a push message may have started loading the venues already: `fetchList` would
  // then reject.
  const venues = await root.stadium!.fetchNewList();
  if (venues.length > 1) root.nav.replacePure('SwitchRole');
  else if (venues.length === 1) await enterVenue(root, venues[0]);
  else await enterWithoutVenue(root);
}

/**
 * Opens the first screen, depending on the user's venues. If they can't be loaded, a dialog shows the reason
 * and offers a retry.
 */
export async function openFirstScreen(root: RootStore): Promise<void> {
  try {
    const name = `enter.${root.user.info.id}`;
    await root.init.fetchWith(name, { message: defaultLoadingText, callback: () => enter(root) });
  } catch (cause) {
    const { message, stale, busy } = Failure.from(cause);
    if (stale || busy) return;
    root.alert.alert({
      title: '提示',
      contentText: message || networkBusyText,
      alertText: '重试',
      withHideMask: false,
      backWithCancel: false,
      callback: (close: () => void) => {
        close();
        openFirstScreen(root);
      },
    });
  }
}
