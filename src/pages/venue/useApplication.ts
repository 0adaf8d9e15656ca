import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';

export async function loadApplication() {
  const { applyController, ground, stadium } = rootStore;
  const stadium_id = Number(stadium.info.id);
  applyController.makeRoom();
  // What was typed on the page before goes out first.
  await applyController.kept;
  applyController.reset();
  await applyController.getStadiumInfo({ stadium_id });
  // A record may lack its first page, and with it the id that the saves go by.
  applyController.stadiumInfoModel.data.stadium_id ||= stadium_id;
  // Or its grounds: whoever then typed their count would replace them all.
  const { businessInfoModel } = applyController;
  if (!businessInfoModel.savedGrounds.length) businessInfoModel.takeGrounds(await ground.fetchList());
  return { data: true };
}

/**
 * Fills the models of `applyController` with the current venue's record. Until `isLoaded` they hold nothing
 * that may be shown or saved; the screen shows the `failure` itself.
 */
export function useApplication() {
  const { data, loading, failure, reload } = useAnswer(loadApplication, [], { quiet: true });
  return { isLoaded: Boolean(data) && !loading && !failure, failure, reload };
}
