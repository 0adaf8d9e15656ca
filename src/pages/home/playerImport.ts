import { isApproved } from 'kovan-stadium/venue/complete';
import { rootStore } from 'kovan-state/rootStore';
import { inScope } from 'kovan-state/scope';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { when } from 'mobx';
import { PLAYER_IMPORT_STEP, PLAYER_IMPORT_STEP_API, PLAYER_IMPORT_WX } from '../walkthrough/kept';

/** Nobody has tapped anything: a walkthrough closes no form, but waits until its manager is back at the home. */
const homeShows = () => inScope(when(() => rootStore.nav.isTopRouter('HomeTab')));

/** A venue that has just come online is led through its first steps, from the one where the manager stopped. */
export async function checkPlayerImport() {
  const { stadium, nav } = rootStore;
  const { info, isPlayerImportEnableLite } = stadium;
  if (!isPlayerImportEnableLite || !isApproved(info)) return;
  await homeShows();
  const step = Number(await inScope(userVenueStorage.getByUser(PLAYER_IMPORT_STEP, -1)));
  if (!(step >= -1)) return;
  // The version before this one noted a 0 at the end. Nobody who has shared the link comes back there otherwise.
  if (!step && (await inScope(userVenueStorage.getByUser(PLAYER_IMPORT_WX)))) return;
  nav.navigate('PlayerImportIntroPage', { transition: 'SlideUp', step: Math.max(0, step) });
}

/** The platform may have left steps of its own for the venue. Whoever goes through them ends them for everybody. */
export async function checkPlayerImportByApi() {
  await inScope(when(() => rootStore.boot.stage === 'all'));
  if (!rootStore.auth.is_master) return;
  const steps = await rootStore.stadiumCUser.getPlayerImportTemplate();
  if (!steps.length) return;
  await homeShows();
  const step = await inScope(userVenueStorage.getByUser(PLAYER_IMPORT_STEP_API, 0));
  rootStore.nav.navigate('PlayerImportIntroTemplatePage', { transition: 'SlideUp', step });
}
