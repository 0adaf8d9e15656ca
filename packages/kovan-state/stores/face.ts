import { files } from 'kovan-platform/files';
import { now } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { fetchSecretImage } from 'kovan-util/objectStorage';
import { observable } from 'mobx';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    face: FaceStore;
  }
}

/**
 * Storage key for the file name of the face photo's local copy. All users of the device share the key, so
 * that a copy left over from a previous user or an earlier run of the app can be found and deleted.
 */
const key = 'userfacephoto';

/** The signed-in user's face photo, kept on the device. */
export class FaceStore extends Base {
  @observable accessor faceCache = '';
  /**
   * Whether the photo is being copied to the device. Meanwhile, an empty `present` doesn't mean that there is
   * no photo.
   */
  @observable accessor isCopying = false;
  /** Path of the uploaded photo that `faceCache` is a copy of. */
  #copiedPath = '';
  #latestRequestId = 0;

  /**
   * The local copy of the photo, or '' if another photo has been saved since: otherwise, the user could save
   * the outdated copy again.
   */
  get present(): string {
    return this.#copiedPath === this.rootStore.user.info.face_photo ? this.faceCache : '';
  }

  async setCache() {
    const requestId = ++this.#latestRequestId;
    this.isCopying = true;
    try {
      await this.#copy(requestId);
    } finally {
      if (requestId === this.#latestRequestId) this.isCopying = false;
    }
  }

  async #copy(id: number) {
    const path = this.rootStore.user.info.face_photo;
    // Delete the old copy first: it may show another person's face, which the user could otherwise save as
    // their own.
    await this.#deleteCopy();
    if (!path) return;
    try {
      const address = await fetchSecretImage(path);
      if (id !== this.#latestRequestId) return;
      // Give each copy a new name, because phones cache pictures by URL and would keep showing the previous
      // one.
      const name = `${key}-${now().valueOf()}.jpg`;
      const local = await files.download(address, name);
      if (id !== this.#latestRequestId) return await files.remove(local);
      this.faceCache = local;
      this.#copiedPath = path;
      await this.rootStore.storage.setWithout(key, name);
    } catch {
      // Ignore the failure: without a copy, the user can still take a new photo, but doesn't see the saved
      // one.
    }
  }

  async #deleteCopy() {
    const shown = this.faceCache;
    this.faceCache = '';
    const { storage } = this.rootStore;
    const stored = await storage.getStringWithout(key);
    if (!stored) return;
    await ignoreFailure(files.remove(shown || stored));
    await storage.setWithout(key);
  }

  resetUser() {
    this.#latestRequestId++;
    this.isCopying = false;
    return this.#deleteCopy();
  }
}
