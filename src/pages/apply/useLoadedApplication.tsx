import { SafeView } from 'kovan-component/SafeView';
import { Awaiting, Empty } from 'kovan-component/states';
import { isApproved } from 'kovan-stadium/venue/complete';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { Failure } from 'kovan-util/failure';

async function load() {
  const { applyController: apply, stadium } = rootStore;
  const { applying_stadium, list } = stadium;
  // Venue management reads that of an approved venue, which is over.
  if (!apply.getStadiumId() || isApproved({ ...apply.stadiumInfoModel.data })) {
    // The servers would begin a new venue.
    if (!applying_stadium && list.data.length) throw new Failure('您的场馆已入驻，无需申请');
    await apply.getStadiumInfo({ stadium_id: applying_stadium?.id });
  }
  await apply.resume();
  return { data: true };
}

/**
 * The application that whoever opened the screen has loaded. A link brings none: it goes on with that of the venue
 * that hasn't entered yet. Until then the screen shows what it is given here.
 */
export function useLoadedApplication() {
  const { data, failure, reload } = useAnswer(load, [], { quiet: true });
  // Only a request that failed can be made again.
  const isRefused = failure && !failure.code;
  const awaiting = (
    <SafeView>
      {isRefused ? <Empty text={failure.message} /> : <Awaiting failure={failure} onRetry={reload} />}
    </SafeView>
  );
  return { isLoaded: Boolean(data), awaiting };
}
