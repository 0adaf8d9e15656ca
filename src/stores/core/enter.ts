import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { RootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { defaultLoadingText } from 'kovan-state/toast';
import { networkBusyText } from 'kovan-util/apiResult';
import { Failure, quietly } from 'kovan-util/failure';

/** An application shows the manager's papers and sets what players pay: of the staff it is for who may edit the venue. */
export const applicationKey = 'stadium-info';

const underReview = [0, 1];
/** Where an application that isn't merely reviewed any more is followed. */
export const stagePages: Record<number, RouteName> = {
  2: 'ApplySucceedWithNoticeStaffPage',
  3: 'ApplySucceedForInstallPage',
};

/** Only those without an approved venue wait for the stores behind the home. */
const application = (root: RootStore) => root.boot.loadStores('all').then(() => root.applyController);

async function enterVenue(root: RootStore, venue: VenueRecord) {
  const { init, permission } = root;
  if (await init.checkServiceBlock(venue.id, false)) return;
  const status = Number(venue.apply_status);
  if (status === 2) return init.initStadium(true, { inviteStatus: 3 });
  await Promise.all([
    quietly(application(root).then(({ getStadiumSubmitLog }) => getStadiumSubmitLog(venue.id))),
    permission.fetchList(venue.id),
  ]);
  const isFollowed = underReview.includes(status) && permission.mayDo(applicationKey);
  return init.goApplyIntro(venue, isFollowed ? stagePages[Number(venue.apply_stage)] : undefined);
}

async function enterWithoutVenue(root: RootStore) {
  const { nav, init } = root;
  // The servers are told of him; what they answer changes nothing.
  await quietly(application(root).then(({ getSearchAudit }) => getSearchAudit()));
  nav.replacePure('IntroIndexUnEntryPage');
  init.postOpenTimes(0);
}

async function enter(root: RootStore) {
  const venues: VenueRecord[] = await root.stadium!.fetchList(false);
  if (venues.length > 1) root.nav.replacePure('SwitchRole');
  else if (venues.length === 1) await enterVenue(root, venues[0]);
  else await enterWithoutVenue(root);
}

/**
 * Chooses the first screen by the person's venues. A list that can't be loaded is not "no venue": the manager
 * reads why and tries again.
 */
export async function enterByList(root: RootStore): Promise<void> {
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
        enterByList(root);
      },
    });
  }
}
