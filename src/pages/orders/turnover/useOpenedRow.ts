import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { Failure } from 'kovan-util/failure';
import { useState } from 'react';

/** Parameters that a list of days or months passes to the page of the tapped row. */
export interface OpenedRow<Row> {
  income: Row;
  /**
   * Reloads the list and resolves to the updated row, or `undefined` if its day or month isn't in the list
   * any more.
   */
  reloadRow?: () => Promise<Row | undefined>;
}

/** Returns the tapped row's amounts as `figures`. Call `reload` once one of the row's orders has changed. */
export function useOpenedRow<Row>(screen: ScreenProps<OpenedRow<Row>>) {
  const { income, reloadRow } = getParams(screen);
  const [reloadedFigures, setReloadedFigures] = useState<Partial<Row>>();
  const [failure, setFailure] = useState<Failure>();

  async function reload() {
    if (!reloadRow) return;
    setFailure(undefined);
    try {
      setReloadedFigures((await reloadRow()) ?? {});
    } catch (cause) {
      setFailure(Failure.from(cause));
    }
  }

  const figures: Partial<Row> = reloadedFigures ?? income ?? {};
  return { income, figures, failure, reload };
}
