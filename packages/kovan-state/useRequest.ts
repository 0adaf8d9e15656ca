import { Failure } from 'kovan-util/failure';
import { reaction } from 'mobx';
import { useCallback, useEffect, useRef, useState } from 'react';
import { currentScope, ifSameVenue } from './scope';
import { toastFail } from './toast';

export interface RequestState<Data> {
  /**
   * The response's data: `undefined` until there is a response, and `null` if the response has none. During a
   * reload the previous data stays, even if the reload fails.
   */
  data?: Data;
  loading: boolean;
  /**
   * Whether any request has succeeded or failed yet. Stays true during a reload, so that content that has
   * waited for this doesn't disappear again.
   */
  isAnswered: boolean;
  /** Why the last request failed; the next one clears it. Already shown as a toast, unless `quiet` is set. */
  failure?: Failure;
}

const waiting = { loading: true, isAnswered: false };

/**
 * Loads what a screen needs when it opens, and again when `deps` or the venue changes. Ignores the responses
 * to earlier requests.
 *
 *     const { data, loading, failure, reload } = useRequest(() => service.getCard(id), [id]);
 */
export function useRequest<Data>(
  request: () => Promise<{ data: Data }>,
  deps: readonly unknown[] = [],
  { quiet = false } = {},
) {
  const depsKey = JSON.stringify(deps);
  const [state, setState] = useState<RequestState<Data> & { depsKey?: string }>(waiting);
  const latest = useRef({ request, requestId: 0 }).current;
  latest.request = request;

  const reload = useCallback(async () => {
    const requestId = ++latest.requestId;
    setState((old) => ({
      ...(old.depsKey === depsKey ? old : waiting),
      depsKey,
      loading: true,
      failure: undefined,
    }));
    try {
      const { data } = await ifSameVenue(latest.request());
      if (requestId === latest.requestId) setState({ depsKey, data, loading: false, isAnswered: true });
    } catch (cause) {
      if (requestId !== latest.requestId) return;
      const failure = Failure.from(cause);
      if (!quiet) toastFail(failure.message);
      setState((old) => ({ ...old, failure, loading: false, isAnswered: true }));
    }
  }, [latest, depsKey, quiet]);

  useEffect(() => {
    reload();
    const stop = reaction(
      () => currentScope().venue,
      (venue) => {
        latest.requestId++;
        setState(waiting);
        // Don't reload without a venue: the user has signed out, and the screen is about to close.
        if (venue) reload();
      },
    );
    return () => {
      latest.requestId++;
      stop();
    };
  }, [latest, reload]);

  const { data, loading, isAnswered, failure }: RequestState<Data> =
    state.depsKey === depsKey ? state : waiting;
  return { data, loading, isAnswered, failure, reload };
}
