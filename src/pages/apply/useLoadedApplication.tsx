import { useIsFocused } from '@react-navigation/native';
import { SafeView } from 'kovan-component/SafeView';
import { Awaiting, Empty } from 'kovan-component/states';
import { isApproved } from 'kovan-stadium/venue/complete';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { Failure } from 'kovan-util/failure';
import { useEffect, useRef } from 'react';
import { listedVenue } from '@/stores/venue/switchVenue';
import { readMayApply } from '../entry/state';

async function load(asked = 0) {
  const { applyController: apply, stadium } = rootStore;
  const { applying_stadium, list } = stadium;
  const loaded = apply.getStadiumId();
  // Venue management reads that of an approved venue, which is over.
  const isOver = isApproved({ ...apply.stadiumInfoModel.data });
  const isThere = loaded && !isOver && (!asked || apply.holds(asked));
  const venue = isThere ? listedVenue(loaded) : (listedVenue(asked) ?? applying_stadium);
  // The servers would begin a new venue.
  if (!isThere && (venue ? isApproved(venue) : list.data.length))
    throw new Failure('您的场馆已入驻，无需申请');
  // The route can only be checked against the current venue.
  if (!(await readMayApply(Number(venue?.id) || 0)).data) throw new Failure('无权限访问');
  if (!isThere) await apply.getStadiumInfo({ stadium_id: venue?.id });
  await apply.resume();
}

async function loadAgain(stadium_id: number) {
  const { applyController: apply } = rootStore;
  if (!apply.holds(stadium_id)) await apply.getStadiumInfo({ stadium_id });
  await apply.resume();
}

/**
 * The application that whoever opened the screen has loaded, of the venue that its address names. A link brings none:
 * it goes on with that of the venue that hasn't entered yet. Until then the screen shows what it is given here.
 */
export function useLoadedApplication(stadiumId?: number | string) {
  const { applyController: apply } = rootStore;
  const asked = Number(stadiumId) || 0;
  /** Whose it was, by what was asked for. */
  const loaded = useRef<Record<number, number>>({}).current;
  const request = async () => {
    // Who has been let in once gets the same application again.
    await (loaded[asked] ? loadAgain(loaded[asked]) : load(asked));
    loaded[asked] = apply.getStadiumId();
    return { data: apply.stadiumInfoModel.data };
  };
  const { data, reload, ...answer } = useAnswer(request, [asked], { quiet: true });
  const isLoaded = data === apply.stadiumInfoModel.data;

  const isFocused = useIsFocused();
  // Pages about the current venue use the same models, and so does a late answer to a page beneath.
  const isReplaced = Boolean(data) && !isLoaded;
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each time that it was replaced
  useEffect(() => {
    if (isFocused && isReplaced) reload();
  }, [isFocused, isReplaced]);
  // On a slow line their request may also take the place of this one. Where the servers have ended the sign-in, which
  // has a code, they would only say so again.
  const isOvertaken = Boolean(answer.failure?.stale && !answer.failure.code);
  useEffect(() => {
    if (isFocused && isOvertaken) reload();
  }, [isFocused, isOvertaken, reload]);

  const failure = isOvertaken ? undefined : answer.failure;
  // Only a request that failed can be made again.
  const isRefused = failure && !failure.code;
  const awaiting = (
    <SafeView>
      {isRefused ? <Empty text={failure.message} /> : <Awaiting failure={failure} onRetry={reload} />}
    </SafeView>
  );
  return { isLoaded, awaiting };
}
