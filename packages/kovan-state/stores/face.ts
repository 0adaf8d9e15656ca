import { files } from 'kovan-platform/files';
import { now } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { fetchSecretImage } from 'kovan-util/objectStorage';
import { observable } from 'mobx';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    face: FaceStore;
  }
}

/** Notes the one copy that the device has, whoever it shows: it may be left from an earlier start of the app. */
const key = 'userfacephoto';

/** The signed-in person's face photo, kept on the device. */
export class FaceStore extends Base {
  @observable accessor faceCache = '';
  /** It isn't known yet whether there is a photo to show first. */
  @observable accessor isCopying = false;
  /** The photo that this is a copy of. */
  #copied = '';
  #turn = 0;

  /** The copy, unless another photo was saved since: nobody must save the former one again. */
  get present(): string {
    return this.#copied === this.rootStore.user.info.face_photo ? this.faceCache : '';
  }

  async setCache() {
    const turn = ++this.#turn;
    this.isCopying = true;
    try {
      await this.#copy(turn);
    } finally {
      if (turn === this.#turn) this.isCopying = false;
    }
  }

  async #copy(turn: number) {
    const path = this.rootStore.user.info.face_photo;
    // It may be that of another face, which nobody must save again.
    await this.#drop();
    if (!path) return;
    try {
      const address = await fetchSecretImage(path);
      if (turn !== this.#turn) return;
      // A name of its own: the phone goes on showing the former picture of an address.
      const name = `${key}-${now().valueOf()}.jpg`;
      const local = await files.download(address, name);
      if (turn !== this.#turn) return await files.remove(local);
      this.faceCache = local;
      this.#copied = path;
      await this.rootStore.storage.setWithout(key, name);
    } catch {
      // Without the copy the photo is loaded where it is shown.
    }
  }

  async #drop() {
    const shown = this.faceCache;
    this.faceCache = '';
    const { storage } = this.rootStore;
    const stored = await storage.getStringWithout(key);
    if (!stored) return;
    await quietly(files.remove(shown || stored));
    await storage.setWithout(key);
  }

  resetUser() {
    this.#turn++;
    this.isCopying = false;
    return this.#drop();
  }
}
