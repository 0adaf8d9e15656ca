import { capture } from 'kovan-platform/capture';
import { files } from 'kovan-platform/files';
import { Failure, quietly } from 'kovan-util/failure';
import { permissionHelper } from './permissionHelper';
import { rootStore } from './rootStore';
import { toastFail, toastSuccess } from './toast';

interface Texts {
  done: string;
  /** Without it the reason is told. */
  failed?: string;
}

const usual = { done: '保存成功', failed: '保存失败，请稍后再试' };

/** Asks for the permission, puts the picture into the phone's album, and tells how that went. */
export const saveToAlbum = (
  picture: () => string | Promise<string>,
  { done, failed }: Texts = usual,
  name?: string,
) =>
  rootStore.alert.baseFetch('saveToAlbum', async () => {
    if (!(await permissionHelper.storage.request())) return;
    try {
      await capture.save(await picture(), name);
      toastSuccess(done);
    } catch (cause) {
      toastFail(failed || Failure.from(cause).message || usual.failed);
    }
  });

/** The same with a picture that is made of a view: what its `ref` holds. `name` is that of the file, without its ending. */
export async function saveViewToAlbum(view: unknown, texts: Texts = usual, name?: string) {
  let picture = '';
  const draw = async () => {
    picture = await capture.view(view, name);
    return picture;
  };
  await saveToAlbum(draw, texts, name && `${name}.jpg`);
  // The album has its own copy.
  if (picture) quietly(files.remove(picture));
}
