import type { RootStore } from 'kovan-state/rootStore';
import { setName, setStadiumId, setStadiumManagerRecordId } from 'kovan-util/actionLog';
import { setParams } from 'kovan-util/api';
import { eventBus } from 'kovan-util/eventBus';
import { refreshBus } from 'kovan-util/refreshBus';
import { resetKovanAgree } from '../agreements/platform';
import { resetStadiumAgree } from '../agreements/venue';
import { timers } from './timers';

/** What may lie above the screens when the server ends a sign-in. */
const sheets = ['ask', 'sheet_dialog', 'share_dialog', 'HomeImageAd', 'HomeTextAd'];

/**
 * Nothing of the former person stays. One step that fails doesn't stop the others, and none waits for another: somebody
 * may sign in at once.
 */
export async function afterLogout(root: RootStore) {
  const steps: (() => unknown)[] = [
    () => timers.forget(),
    () => refreshBus.offAll(),
    () => eventBus.offMeasure(),
    ...sheets.map((name) => () => eventBus.emit(`${name}.close`)),
    () => setParams({}, true),
    () => {
      setStadiumId(0);
      setStadiumManagerRecordId(0);
      setName('');
    },
    // Before the other stores, which ask for the current venue.
    () => root.stadium?.setInfo({}),
    resetStadiumAgree,
    resetKovanAgree,
    // What the former person has asked for holds up nobody, however long it takes; only a sign-in may be going on.
    () => {
      for (const [name, store] of root.all()) if (name !== 'auth') store.forgetRuns();
    },
    ...root.all().flatMap(([, store]) => [() => store.resetVenue?.(), () => store.resetUser?.()]),
  ];
  const take = async (step: () => unknown) => {
    try {
      await step();
    } catch (cause) {
      root.dev.add('afterLogout', cause);
    }
  };
  await Promise.all(steps.map(take));
}
