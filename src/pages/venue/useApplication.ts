import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';

async function load() {
  const { applyController, stadium } = rootStore;
  const stadium_id = Number(stadium.info.id);
  applyController.reset();
  await applyController.getStadiumInfo({ stadium_id });
  // A record may lack its first page, and with it the id that the saves go by.
  applyController.stadiumInfoModel.data.stadium_id ||= stadium_id;
  return { data: true };
}

/**
 * Fills the models of `applyController` with the current venue's record. Until `isLoaded` they hold nothing
 * that may be shown or saved; the screen shows the `failure` itself.
 */
export function useApplication() {
  const { data, loading, failure, reload } = useAnswer(load, [], { quiet: true });
  return { isLoaded: Boolean(data) && !loading && !failure, failure, reload };
}
