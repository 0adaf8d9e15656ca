import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';

export async function loadApplication() {
  const { applyController, ground, stadium } = rootStore;
  const stadium_id = Number(stadium.info.id);
  applyController.freeModels();
  // Waits until the edits of the previous page have been sent.
  await applyController.backgroundSaves;
  applyController.reset();
  await applyController.getStadiumInfo({ stadium_id });
  // Saving needs the venue's id, which is part of the application form's first page. Set it here in case the
  // servers have no data for that page.
  applyController.stadiumInfoModel.data.stadium_id ||= stadium_id;
  // If the application contains no courts, take the venue's own. Without them, entering the number of courts
  // and saving would replace all existing courts.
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
