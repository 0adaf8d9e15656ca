import { capture } from 'kovan-platform/capture';
import { files } from 'kovan-platform/files';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { permissionHelper } from './permissionHelper';
import { rootStore } from './rootStore';
import { toastFail, toastSuccess } from './toast';

interface Texts {
  done: string;
  /** Shown on failure, instead of the reason. */
  failed?: string;
}

const defaultTexts = { done: '保存成功', failed: '保存失败，请稍后再试' };

/** Asks for the permission, saves the picture to the phone's album and shows the outcome. */
export const saveToAlbum = (
  picture: () => string | Promise<string>,
  { done, failed }: Texts = defaultTexts,
  name?: string,
) =>
  rootStore.alert.baseFetch('saveToAlbum', async () => {
    if (!(await permissionHelper.storage.request())) return;
    try {
      await capture.save(await picture(), name);
      toastSuccess(done);
    } catch (cause) {
      toastFail(failed || Failure.from(cause).message || defaultTexts.failed);
    }
  });

/**
 * Like `saveToAlbum`, but saves a snapshot of `view`, which is the value of the view's `ref`. `name` has no
 * file extension.
 */
export async function saveViewToAlbum(view: unknown, texts: Texts = defaultTexts, name?: string) {
  let picture = '';
  const captureView = async () => {
    picture = await capture.view(view, name);
    return picture;
  };
  await saveToAlbum(captureView, texts, name && `${name}.jpg`);
  // Delete the snapshot, because the album has its own copy.
  if (picture) ignoreFailure(files.remove(picture));
}
