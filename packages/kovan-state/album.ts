import { capture } from 'kovan-platform/capture';
import { permissionHelper } from './permissionHelper';
import { rootStore } from './rootStore';
import { toastFail, toastSuccess } from './toast';

const usual = { done: '保存成功', failed: '保存失败，请稍后再试' };

/** Asks for the permission, puts the picture into the phone's album, and tells how that went. */
export const saveToAlbum = (picture: () => string | Promise<string>, { done, failed } = usual) =>
  rootStore.alert.baseFetch('saveToAlbum', async () => {
    if (!(await permissionHelper.storage.request())) return;
    try {
      await capture.save(await picture());
      toastSuccess(done);
    } catch {
      toastFail(failed);
    }
  });
