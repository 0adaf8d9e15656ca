import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';

export async function loadApplication() {
  const { applyController, ground, stadium } = rootStore;
  const stadium_id = Number(stadium.info.id);
  applyController.freeModels();
  // Wait for changes that are being saved in the background: `reset` would discard those that haven't been
  // sent yet.
  await applyController.backgroundSaves;
  applyController.reset();
  await applyController.getStadiumInfo({ stadium_id });
  // Saving needs the venue's id, which is part of the application form's first page. Set it here in case the
  // servers have no data for that page.
  applyController.stadiumInfoModel.data.stadium_id ||= stadium_id;
  // If the venue's application contains no courts, use those of the venue itself. Without them, entering the
  // number of courts and saving would replace all existing courts.
  const { businessInfoModel } = applyController;
  if (!businessInfoModel.savedGrounds.length) businessInfoModel.setGrounds(await ground.fetchList());
  return { data: true };
}

/**
 * Loads the current venue's application into the models of `applyController`. They must not be shown or saved
 * before `isLoaded` is true. The screen has to show `failure` itself.
 */
export function useApplication() {
  const { data, loading, failure, reload } = useRequest(loadApplication, [], { quiet: true });
  return { isLoaded: Boolean(data) && !loading && !failure, failure, reload };
}
