import { rootStore } from 'kovan-state/rootStore';
import { inScope } from 'kovan-state/scope';
import { isZero, timeIn } from 'kovan-util/date';
import { when } from 'mobx';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { atHome } from '@/stores/home/atHome';

/** Kept for each venue: its manager has been told that it waits for him. */
const toldKey = 'stadiumProgress';

/** An approval is only half the way: players can book once the manager has put the venue online. */
async function askToGoOnline() {
  const { alertRepeat, nav, stadium } = rootStore;
  const { created_time, detail } = stadium.info;
  // The welcome comes first.
  if (!stadium.isToGoOnline || isZero(detail?.online_read_time)) return;
  if (await inScope(stadium.getCacheWithStadiumId(toldKey, false))) return;
  const time = String(detail?.audit_time || created_time || '');
  const open = () => {
    stadium.setCacheWithStadiumId(toldKey, true);
    nav.navigate('StadiumProgress');
    setTimeout(alertRepeat.hide, 100);
  };
  const date = timeIn('YYYY年MM月DD日 HH:mm:ss', time);
  await CompositeDialogs.tapJoinCheckSuccess(open, date);
}

/** The rules of an AI venue that opens within the fortnight, until the manager has signed them. */
async function askToSign() {
  const { stadium, stadiumManagerAiSign: signing } = rootStore;
  if (stadium.is_ai_online_with_time) return;
  await signing.fetchAiSignInfo();
  await when(() => !signing.visible);
}

/** What only the manager of the current venue can do, and has to hear of. */
export async function tellOfVenue() {
  const { auth, boot } = rootStore;
  if (!auth.is_master) return;
  await inScope(boot.loadStores('all'));
  atHome(askToGoOnline);
  atHome(askToSign);
}
