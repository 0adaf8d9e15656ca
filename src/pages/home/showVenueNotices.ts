import { rootStore } from 'kovan-state/rootStore';
import { ifSameVenue } from 'kovan-state/scope';
import { formatTime, isZero } from 'kovan-util/date';
import { when } from 'mobx';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { showAtHome } from '@/stores/home/showAtHome';

/**
 * Storage key of the flag that is set once the manager has followed the reminder to put the venue online.
 * Stored per venue.
 */
const remindedKey = 'stadiumProgress';

/** Asks the manager to put an approved venue online, because players can't book it until then. */
async function askToGoOnline() {
  const { alertRepeat, nav, stadium } = rootStore;
  const { created_time, detail } = stadium.info;
  // Don't ask before the manager has read that the venue was approved.
  if (!stadium.isReadyToGoOnline || isZero(detail?.online_read_time)) return;
  if (await ifSameVenue(stadium.getCacheWithStadiumId(remindedKey, false))) return;
  const time = String(detail?.audit_time || created_time || '');
  const open = () => {
    stadium.setCacheWithStadiumId(remindedKey, true);
    nav.navigate('StadiumProgress');
    setTimeout(alertRepeat.hide, 100);
  };
  const date = formatTime('YYYY年MM月DD日 HH:mm:ss', time);
  await CompositeDialogs.tapJoinCheckSuccess(open, date);
}

/**
 * Shows a notice with the rules for AI venues if the venue will become one within two weeks and the manager
 * hasn't signed them yet. Resolves when the notice is closed.
 */
async function askToSign() {
  const { stadium, stadiumManagerAiSign: signing } = rootStore;
  if (stadium.is_ai_online_with_time) return;
  await signing.fetchAiSignInfo();
  await when(() => !signing.visible);
}

/** Tells the manager of the current venue about tasks that only they can do. */
export async function showVenueNotices() {
  const { auth, boot } = rootStore;
  if (!auth.is_master) return;
  await ifSameVenue(boot.loadStores('all'));
  showAtHome(askToGoOnline);
  showAtHome(askToSign);
}
