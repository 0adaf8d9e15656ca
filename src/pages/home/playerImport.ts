import { isApproved } from 'kovan-stadium/venue/complete';
import { introParams } from 'kovan-stadium/venue/intro';
import { rootStore } from 'kovan-state/rootStore';
import { hasRoute } from 'kovan-state/routes';
import { inScope } from 'kovan-state/scope';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { quietly } from 'kovan-util/failure';
import { when } from 'mobx';
import { applyService } from '@/stores/apply/applyService';
import { PLAYER_IMPORT_STEP, PLAYER_IMPORT_STEP_API } from '../walkthrough/kept';

/** Nobody has tapped anything: a walkthrough closes no form, but waits until its manager is back at the home. */
const homeShows = () => inScope(when(() => rootStore.nav.isTopRouter('HomeTab')));

/** An approved venue whose manager hasn't heard of it: there the robot is activated, which begins its walkthrough. */
export function tellApproval() {
  const { stadium, auth, nav } = rootStore;
  const { id = 0, detail } = stadium.info;
  if (!auth.is_master || !detail || !isZero(detail.online_read_time)) return;
  nav.navigate('JoinApplySucceedPage', {
    transition: 'SlideUp',
    callback() {
      quietly(applyService.postStadiumOnlineIsRead({ stadium_id: id }));
      const online_read_time = now().format('YYYY-MM-DD HH:mm:ss');
      stadium.updateAttr({ detail: { ...detail, online_read_time } });
    },
  });
}

/** A venue that has just come online is led through its first steps, from the one where the manager stopped. */
export async function checkPlayerImport() {
  const { stadium, nav } = rootStore;
  const { info, isPlayerImportEnableLite } = stadium;
  if (!isPlayerImportEnableLite || !isApproved(info)) return;
  await homeShows();
  const step = Number(await inScope(userVenueStorage.getByUser(PLAYER_IMPORT_STEP, -1)));
  if (!(step >= -1)) return;
  const intro = 'IntroIndexUnEntryPage';
  if (step === -1 && hasRoute(intro)) nav.navigate(intro, { ...introParams(info), forcePlay: true });
  else nav.navigate('PlayerImportIntroPage', { transition: 'SlideUp', step: Math.max(0, step) });
}

/** The platform may have left steps of its own for the venue. */
export async function checkPlayerImportByApi() {
  await inScope(when(() => rootStore.boot.stage === 'all'));
  const steps = await rootStore.stadiumCUser.getPlayerImportTemplate();
  if (!steps.length) return;
  await homeShows();
  const step = await inScope(userVenueStorage.getByUser(PLAYER_IMPORT_STEP_API, 0));
  rootStore.nav.navigate('PlayerImportIntroTemplatePage', { transition: 'SlideUp', step });
}
