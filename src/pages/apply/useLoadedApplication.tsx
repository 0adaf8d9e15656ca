import { useIsFocused } from '@react-navigation/native';
import { SafeView } from 'kovan-component/SafeView';
import { Empty, LoadingOrError } from 'kovan-component/states';
import { isApproved } from 'kovan-stadium/venue/complete';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { Failure } from 'kovan-util/failure';
import { useEffect, useRef } from 'react';
import { findVenue } from '@/stores/venue/switchVenue';
import { loadCanApply } from '../entry/state';

async function load(requestedId = 0) {
  const { applyController: apply, stadium } = rootStore;
  const { applying_stadium, list } = stadium;
  const loadedId = apply.getStadiumId();
  // An approved application doesn't count as loaded: it is in the models only because the pages for managing
  // a venue use them, too.
  const isOver = isApproved({ ...apply.stadiumInfoModel.data });
  const isLoaded = loadedId && !isOver && (!requestedId || apply.isForVenue(requestedId));
  const venue = isLoaded ? findVenue(loadedId) : (findVenue(requestedId) ?? applying_stadium);
  // Fail if the requested venue has already joined the platform. If none was requested, fail if all of the
  // manager's venues have joined: the request below would then start a new application.
  if (!isLoaded && (venue ? isApproved(venue) : list.data.length))
    throw new Failure('您的场馆已入驻，无需申请');
  // Check the permission here, because the route can only check it for the current venue.
  if (!(await loadCanApply(Number(venue?.id) || 0)).data) throw new Failure('无权限访问');
  if (!isLoaded) await apply.getStadiumInfo({ stadium_id: venue?.id });
  await apply.restoreDraft();
}

async function loadAgain(stadium_id: number) {
  const { applyController: apply } = rootStore;
  if (!apply.isForVenue(stadium_id)) await apply.getStadiumInfo({ stadium_id });
  await apply.restoreDraft();
}

/**
 * Makes sure that a venue's application is loaded before the screen shows it.
 *
 * With `stadiumId`, this is the application of that venue. Without it, it is the one that is already loaded.
 * If there is none, for example because a link has opened the screen, it is that of the venue that hasn't
 * joined the platform yet.
 *
 * Until `isLoaded` is true, the screen has to render `placeholder`.
 */
export function useLoadedApplication(stadiumId?: number | string) {
  const { applyController: apply } = rootStore;
  const requestedId = Number(stadiumId) || 0;
  /**
   * Ids of the venues whose applications were loaded, keyed by the requested id, which is 0 if no venue was
   * requested.
   */
  const loadedIds = useRef<Record<number, number>>({}).current;
  const request = async () => {
    // The first load has checked the permission, so later ones reload the same venue's application without a
    // check.
    await (loadedIds[requestedId] ? loadAgain(loadedIds[requestedId]) : load(requestedId));
    loadedIds[requestedId] = apply.getStadiumId();
    return { data: apply.stadiumInfoModel.data };
  };
  const { data, reload, ...requestState } = useRequest(request, [requestedId], { quiet: true });
  const isLoaded = data === apply.stadiumInfoModel.data;

  const isFocused = useIsFocused();
  // Whether the models have been overwritten since the venue's application was loaded into them. Pages about
  // the current venue use the same models, and a late response for a page further down the stack can
  // overwrite them, too.
  const isReplaced = Boolean(data) && !isLoaded;
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each time that it was replaced
  useEffect(() => {
    if (isFocused && isReplaced) reload();
  }, [isFocused, isReplaced]);
  // On a slow network, another page may load its data into the same models while this request is running. The
  // request then fails as `stale` and has to be repeated. But if the failure has a code, the servers have
  // ended the session, and another request would only fail again.
  const isSuperseded = Boolean(requestState.failure?.stale && !requestState.failure.code);
  useEffect(() => {
    if (isFocused && isSuperseded) reload();
  }, [isFocused, isSuperseded, reload]);

  const failure = isSuperseded ? undefined : requestState.failure;
  // Failures that `load` itself throws have no code. They are final: the venue has already joined the
  // platform, or the manager lacks the permission.
  const isFinal = failure && !failure.code;
  const placeholder = (
    <SafeView>
      {isFinal ? <Empty text={failure.message} /> : <LoadingOrError failure={failure} onRetry={reload} />}
    </SafeView>
  );
  return { isLoaded, placeholder };
}
