import { files } from 'kovan-platform/files';
import { now } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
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
    // It may be that of another face, which nobody must save again.
    this.#drop();
    try {
      const address = await inScope(fetchSecretImage(path));
      // A name of its own: the phone goes on showing the former picture of an address.
      const local = await files.download(address, `${key}-${now().valueOf()}.jpg`);
      this.faceCache = local;
      await this.rootStore.storage.set(key, local);
    } catch {
      // Without the copy the photo is loaded where it is shown.
    }
  }

  #drop() {
    if (this.faceCache) quietly(files.remove(this.faceCache));
    this.faceCache = '';
  }

  resetUser() {
    this.#drop();
  }
}
