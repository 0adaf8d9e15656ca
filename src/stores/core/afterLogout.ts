import type { RootStore } from 'kovan-state/rootStore';
import { setName, setStadiumId, setStadiumManagerRecordId } from 'kovan-util/actionLog';
import { setParams } from 'kovan-util/api';
import { eventBus } from 'kovan-util/eventBus';
import { refreshBus } from 'kovan-util/refreshBus';
import { resetKovanAgree } from '../agreements/platform';
import { resetStadiumAgree } from '../agreements/venue';
import { timers } from './timers';

/** Names of the dialogs and sheets that may be open when the server ends the session. */
const overlayNames = ['ask', 'sheet_dialog', 'share_dialog', 'HomeImageAd', 'HomeTextAd'];

/**
 * Clears everything that belongs to the user who has signed out. No step waits for another, because the next
 * user may sign in at once. A failed step doesn't stop the others.
 */
export async function afterLogout(root: RootStore) {
  const steps: (() => unknown)[] = [
    () => timers.cancelAll(),
    () => refreshBus.offAll(),
    () => eventBus.offMeasure(),
    ...overlayNames.map((name) => () => eventBus.emit(`${name}.close`)),
    () => setParams({}, true),
    () => {
      setStadiumId(0);
      setStadiumManagerRecordId(0);
      setName('');
    },
    // Has to come before the other stores' resets, which read the current venue.
    () => root.stadium?.setInfo({}),
    resetStadiumAgree,
    resetKovanAgree,
    // Let the next user start the same actions again, even if those of the previous user are still running.
    // Leave out `auth`, because a sign-in may be running.
    () => {
      for (const [name, store] of root.all()) if (name !== 'auth') store.allowReruns();
    },
    ...root.all().flatMap(([, store]) => [() => store.resetVenue?.(), () => store.resetUser?.()]),
  ];
  const runStep = async (step: () => unknown) => {
    try {
      await step();
    } catch (cause) {
      root.dev.add('afterLogout', cause);
    }
  };
  await Promise.all(steps.map(runStep));
}
