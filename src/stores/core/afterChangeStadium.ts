import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { RootStore } from 'kovan-state/rootStore';
import { ifSameVenue } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { refreshBus } from 'kovan-util/refreshBus';
import { initStadiumAgree, resetStadiumAgree } from '../agreements/venue';
import { timers } from './timers';

async function celebrateUpgrade(project: RootStore['stadiumAIProject']) {
  await ifSameVenue(project.fetchItems());
  if (project.isCompleteUpgrade) await project.showUpgradeSuccessModal();
}

/**
 * Loads everything that depends on the current venue, in the background. Failures are ignored: the data is
 * then missing until it is loaded again.
 */
export function afterChangeStadium(root: RootStore, venue?: VenueRecord) {
  const { stadium, stadiumAIProject, config, init, home, ai, homeStadiumManager } = root;
  if (!venue || !stadium) return;

  ignoreFailure(root.ground?.fetchList(venue.id));
  ignoreFailure(config.fetchModules());
  ignoreFailure(config.checkAdViewShow(2, venue.id));

  ignoreFailure(stadium.init());
  resetStadiumAgree();
  // Delayed, so that the first screen's own requests go first.
  if (Number(venue.apply_status) === 2) timers.after(1000, () => ignoreFailure(initStadiumAgree()));

  for (const store of [home, ai, homeStadiumManager]) ignoreFailure(store.initCachedData());
  ignoreFailure(ai.fetchStatisticsSettlement());
  init.updateDates();
  refreshBus.on(init.onRefreshDateTime);

  ignoreFailure(stadium.fetchBusinessDate());
  ignoreFailure(stadium.getRules());
  ignoreFailure(
    stadium.getAllAgreement().then(() =>
      timers.after(1000, () => {
        if (stadium.isShowResignView) config.addHomeDialog({ name: 'checkAgreeResign' });
      }),
    ),
  );
  ignoreFailure(stadium.getDisableBusinessTime());
  timers.after(1000, () => ignoreFailure(root.message?.getData()));
  ignoreFailure(celebrateUpgrade(stadiumAIProject));
}
