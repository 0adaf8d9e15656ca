import { isApproved } from 'kovan-stadium/venue/complete';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameVenue } from 'kovan-state/scope';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { when } from 'mobx';
import { PLAYER_IMPORT_STEP, PLAYER_IMPORT_STEP_API, PLAYER_IMPORT_WX } from '../walkthrough/storageKeys';

/**
 * Resolves once the home screen is on top. A walkthrough opens without a tap, so it has to wait until then:
 * otherwise, it could close a form that the manager is filling in.
 */
const whenHomeShown = () => ifSameVenue(when(() => rootStore.nav.isTopRouter('HomeTab')));

/**
 * Opens the walkthrough that activates a new venue's marketing robot, at the step where the manager left off.
 */
export async function checkPlayerImport() {
  const { stadium, nav } = rootStore;
  const { info, isPlayerImportEnableLite } = stadium;
  if (!isPlayerImportEnableLite || !isApproved(info)) return;
  await whenHomeShown();
  const step = Number(await ifSameVenue(userVenueStorage.getByUser(PLAYER_IMPORT_STEP, -1)));
  if (!(step >= -1)) return;
  // Don't open a finished walkthrough again. 0 stands for the first step, but the previous app version also
  // stored it for a finished walkthrough. That is the case if the manager has already shared the sales link,
  // which is a later step.
  if (!step && (await ifSameVenue(userVenueStorage.getByUser(PLAYER_IMPORT_WX)))) return;
  nav.navigate('PlayerImportIntroPage', { transition: 'SlideUp', step: Math.max(0, step) });
}

/**
 * Opens the walkthrough that the platform has set up for the venue, if any. Once one manager has completed
 * it, it no longer opens for the others.
 */
export async function checkPlayerImportByApi() {
  await ifSameVenue(when(() => rootStore.boot.stage === 'all'));
  if (!rootStore.auth.is_master) return;
  const steps = await rootStore.stadiumCUser.getPlayerImportTemplate();
  if (!steps.length) return;
  await whenHomeShown();
  const step = await ifSameVenue(userVenueStorage.getByUser(PLAYER_IMPORT_STEP_API, 0));
  rootStore.nav.navigate('PlayerImportIntroTemplatePage', { transition: 'SlideUp', step });
}
