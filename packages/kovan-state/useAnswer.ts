import { Failure } from 'kovan-util/failure';
import { reaction } from 'mobx';
import { useCallback, useEffect, useRef, useState } from 'react';
import { currentScope, inScope } from './scope';
import { toastFail } from './toast';

export interface Answer<Data> {
  /**
   * Undefined until there is an answer; null is an answer of the servers too, and says that there is nothing. On a
   * reload the former one stays, also when the reload fails.
   */
  data?: Data;
  loading: boolean;
  /** A request has ended, well or not: what waited only for that can show, and stays during a reload. */
  isAnswered: boolean;
  /** It has been told already, unless `quiet` was asked for, and stands until the next request. */
  failure?: Failure;
}

const waiting = { loading: true, isAnswered: false };

/**
 * What a screen asks for when it opens, and again when `question` or the venue changes. Only the newest answer
 * shows, and never one to a former question.
 *
 *     const { data, loading, failure, reload } = useAnswer(() => service.getCard(id), [id]);
 */
export function useAnswer<Data>(
  request: () => Promise<{ data: Data }>,
  question: readonly unknown[] = [],
  { quiet = false } = {},
) {
  const asked = JSON.stringify(question);
  const [held, setHeld] = useState<Answer<Data> & { asked?: string }>(waiting);
  const newest = useRef({ request, turn: 0 }).current;
  newest.request = request;

  const reload = useCallback(async () => {
    const turn = ++newest.turn;
    setHeld((old) => ({
      ...(old.asked === asked ? old : waiting),
      asked,
      loading: true,
      failure: undefined,
    }));
    try {
      const { data } = await inScope(newest.request());
      if (turn === newest.turn) setHeld({ asked, data, loading: false, isAnswered: true });
    } catch (cause) {
      if (turn !== newest.turn) return;
      const failure = Failure.from(cause);
      if (!quiet) toastFail(failure.message);
      setHeld((old) => ({ ...old, failure, loading: false, isAnswered: true }));
    }
  }, [newest, asked, quiet]);

  useEffect(() => {
    reload();
    const stop = reaction(
      () => currentScope().venue,
      (venue) => {
        newest.turn++;
        setHeld(waiting);
        // No venue any more is a sign-out: the screen is about to go.
        if (venue) reload();
      },
    );
    return () => {
      newest.turn++;
      stop();
    };
  }, [newest, reload]);

  const { data, loading, isAnswered, failure }: Answer<Data> = held.asked === asked ? held : waiting;
  return { data, loading, isAnswered, failure, reload };
}
