import { rootStore, type Stores } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';

type ApplicationStore = 'applyJoin' | 'stadiumInfo';

const isVideoWaived = ({ has_data, temp_data }: Stores[ApplicationStore]) =>
  has_data && Number(temp_data.ignore_video) > 0;

/**
 * Returns a message that says what the manager has to do before signing, or `undefined` if there is nothing
 * left to do.
 */
export function missingToSign(name: ApplicationStore) {
  const { joinApply, [name]: application } = rootStore;
  return joinApply.data.agree || isVideoWaived(application) ? undefined : '请先确认协议';
}

/**
 * Continues from the agreement on joining the platform to signing it on video. If the platform has waived the
 * video, submits the application again instead. Resolves to false if it can't continue, after showing the
 * reason.
 */
export async function signEntry(name: ApplicationStore): Promise<boolean> {
  const { joinApply, nav, [name]: application } = rootStore;
  if (isVideoWaived(application)) {
    const isSent = await ignoreFailure(application.submit().then(() => true));
    if (isSent) application.toastSuccess('更新成功');
    return Boolean(isSent);
  }
  const missing = missingToSign(name);
  if (missing) joinApply.toast(missing);
  else nav.navigate('ApplyVideoSignNewPage');
  return !missing;
}
