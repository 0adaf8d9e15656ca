import { isApproved } from 'kovan-stadium/venue/complete';
import { introParams } from 'kovan-stadium/venue/intro';
import { rootStore } from 'kovan-state/rootStore';
import { hasRoute } from 'kovan-state/routes';
import { inScope } from 'kovan-state/scope';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { when } from 'mobx';

/** Nobody has tapped anything: a walkthrough that the app lacks is no news. */
function open(route: string, params: object) {
  if (hasRoute(route)) rootStore.nav.navigate(route, params);
}

/** A venue that has just come online is led through its first steps, from the one where the manager stopped. */
export async function checkPlayerImport() {
  const step = Number(await inScope(userVenueStorage.getByUser('PlayerImportStep', -1)));
  const { info, isPlayerImportEnableLite } = rootStore.stadium;
  if (!isPlayerImportEnableLite || !isApproved(info) || !(step >= -1)) return;
  if (step === -1) open('IntroIndexUnEntryPage', { ...introParams(info), forcePlay: true });
  else open('PlayerImportIntroPage', { transition: 'SlideUp', step });
}

/** The platform may have left steps of its own for the venue. */
export async function checkPlayerImportByApi() {
  await inScope(when(() => rootStore.boot.stage === 'all'));
  const step = await inScope(userVenueStorage.getByUser('PlayerImportStepApi', 0));
  const steps = await rootStore.stadiumCUser.getPlayerImportTemplate();
  if (steps.length) open('PlayerImportIntroTemplatePage', { transition: 'SlideUp', step });
}
