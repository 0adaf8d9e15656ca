import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { Failure } from 'kovan-util/failure';
import { useState } from 'react';

/** What a list of periods gives to the page of one of them. */
export interface OpenedRow<Row> {
  income: Row;
  /** Reloads the list and answers that period's row, or nothing when nothing is left in it. */
  reread?: () => Promise<Row | undefined>;
}

/** The figures of the row that was pressed. They hold until one of its orders changes: then `reload`. */
export function useOpenedRow<Row>(screen: ScreenProps<OpenedRow<Row>>) {
  const { income, reread } = getParams(screen);
  const [newer, setNewer] = useState<Partial<Row>>();
  const [failure, setFailure] = useState<Failure>();

  async function reload() {
    if (!reread) return;
    setFailure(undefined);
    try {
      setNewer((await reread()) ?? {});
    } catch (cause) {
      setFailure(Failure.from(cause));
    }
  }

  const figures: Partial<Row> = newer ?? income ?? {};
  return { income, figures, failure, reload };
}
