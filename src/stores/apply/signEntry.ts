import { rootStore, type Stores } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';

type Application = 'applyJoin' | 'stadiumInfo';

const isVideoWaived = ({ has_data, temp_data }: Stores[Application]) =>
  has_data && Number(temp_data.ignore_video) > 0;

/** What keeps the manager from signing. */
export function missingToSign(name: Application) {
  const { joinApply, [name]: application } = rootStore;
  return joinApply.data.agree || isVideoWaived(application) ? undefined : '请先确认协议';
}

/**
 * Leads from the entry agreement to its signing on video. Where the platform has waived the video, the application
 * is handed in again at once. Answers whether it went on; what keeps it from that has been told.
 */
export async function signEntry(name: Application): Promise<boolean> {
  const { joinApply, nav, [name]: application } = rootStore;
  if (isVideoWaived(application)) {
    const isSent = await quietly(application.submit().then(() => true));
    if (isSent) application.toastSuccess('更新成功');
    return Boolean(isSent);
  }
  const missing = missingToSign(name);
  if (missing) joinApply.toast(missing);
  else nav.navigate('ApplyVideoSignNewPage');
  return !missing;
}
