import { files } from 'kovan-platform/files';
import { fetchSecretImage } from 'kovan-util/objectStorage';
import { observable } from 'mobx';
import { Base } from '../Base';
import { inScope } from '../scope';

declare module '../rootStore' {
  interface Stores {
    face: FaceStore;
  }
}

const key = 'userfacephoto';

/** The signed-in person's face photo, kept on the device. */
export class FaceStore extends Base {
  @observable accessor faceCache = '';

  async setCache() {
    const path = this.rootStore.user.info.face_photo;
    if (!path) return;
    try {
      const address = await inScope(fetchSecretImage(path));
      const local = await files.download(address, 'userfacephoto.jpg');
      this.faceCache = local;
      await this.rootStore.storage.set(key, local);
    } catch {
      // Without the copy the photo is loaded where it is shown.
    }
  }

  resetUser() {
    if (this.faceCache) files.remove(this.faceCache).catch(() => {});
    this.faceCache = '';
  }
}
