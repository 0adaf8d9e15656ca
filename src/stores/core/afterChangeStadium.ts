import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { RootStore } from 'kovan-state/rootStore';
import { inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { refreshBus } from 'kovan-util/refreshBus';
import { initStadiumAgree, resetStadiumAgree } from '../agreements/venue';
import { timers } from './timers';

async function celebrateUpgrade(project: RootStore['stadiumAIProject']) {
  await inScope(project.fetchItems());
  if (project.isCompleteUpgrade) await project.showUpgradeSuccessModal();
}

/** Loads everything that hangs on the current venue. Nobody waits for it; what fails is missing for now. */
export function afterChangeStadium(root: RootStore, venue?: VenueRecord) {
  const { stadium, stadiumAIProject, config, init, home, ai, homeStadiumManager } = root;
  if (!venue || !stadium) return;

  quietly(root.ground?.fetchList(venue.id));
  quietly(config.fetchModules());
  quietly(config.checkAdViewShow(2, venue.id));

  quietly(stadium.init());
  resetStadiumAgree();
  // The first screen's own requests go first.
  if (Number(venue.apply_status) === 2) timers.after(1000, () => quietly(initStadiumAgree()));

  for (const store of [home, ai, homeStadiumManager]) quietly(store.initCachedData());
  quietly(ai.fetchStatisticsSettlement());
  init.updateDates();
  refreshBus.on(init.onRefreshDateTime);

  quietly(stadium.fetchBusinessDate());
  quietly(stadium.getRules());
  quietly(
    stadium.getAllAgreement().then(() =>
      timers.after(1000, () => {
        if (stadium.isShowResignView) config.addHomeDialog({ name: 'checkAgreeResign' });
      }),
    ),
  );
  quietly(stadium.getDisableBusinessTime());
  timers.after(1000, () => quietly(root.message?.getData()));
  quietly(celebrateUpgrade(stadiumAIProject));
}
