import { capture } from 'kovan-platform/capture';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { rootStore } from 'kovan-state/rootStore';
import { log } from 'kovan-util/actionLog';
import { delay } from 'kovan-util/tools';
import type { AlertStore } from '../AlertStore';

/** Puts the card into the phone's album as a picture. */
export const saveServiceCard = (card: unknown, alert: AlertStore) =>
  alert.baseFetch('saveServiceCard', async () => {
    if (rootStore.stadium.is_demo_stadium) log({ notice_key: '保存客服二维码' });
    if (!(await permissionHelper.storage.request())) return;
    try {
      await capture.save(await capture.view(card));
      await delay(300);
      alert.toast('保存成功');
    } catch {
      alert.toast('保存失败，请稍后再试');
    }
  });
