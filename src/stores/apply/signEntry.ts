import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';

/**
 * Leads from the entry agreement to its signing on video. Where the platform has waived the video, the application
 * is handed in again at once. Answers whether it went on; what keeps it from that has been told.
 */
export async function signEntry(name: 'applyJoin' | 'stadiumInfo'): Promise<boolean> {
  const { joinApply, nav, [name]: application } = rootStore;
  if (application.has_data && Number(application.temp_data.ignore_video) > 0) {
    const isSent = await quietly(application.submit().then(() => true));
    if (isSent) application.toastSuccess('更新成功');
    return Boolean(isSent);
  }
  if (joinApply.data.agree) nav.navigate('ApplyVideoSignNewPage');
  else joinApply.toast('请先确认协议');
  return joinApply.data.agree;
}
