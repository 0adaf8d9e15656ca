import { device } from 'kovan-platform/device';
import type { PickedDocument } from 'kovan-platform/documents';
import { files } from 'kovan-platform/files';
import { pictures } from 'kovan-platform/pictures';
import { eventBus } from 'kovan-util/eventBus';
import { Failure, handled, quietly } from 'kovan-util/failure';
import {
  type BucketKind,
  fetchCommonImage,
  fetchSecretImage,
  isAddress,
  uploadImageWithSize,
  uploadPdf,
  uploadVideo,
  type Watched,
} from 'kovan-util/objectStorage';
import { whileAsked } from 'kovan-util/question';
import { formatUrl } from 'kovan-util/text';
import { reaction } from 'mobx';
import { Base } from '../Base';
import { forUser } from '../scope';
import { openLoading, toasts } from '../toast';

declare module '../rootStore' {
  interface Stores {
    file: FileStore;
  }
}

interface ResizeOptions {
  width?: number;
  height?: number;
  quality?: number;
}

const choices = { upload_by_camera: 'camera', upload_by_photo: 'album' } as const;

let giveUp = () => {};

/**
 * A sheet with "拍照" and "从相册选择"; answers the local picture and rejects silently when none is chosen. `onOpen` runs
 * before the camera or the album opens.
 */
export function uploadWithTitle(title: string, onOpen = () => {}): Promise<string> {
  // The sheet answers the last one who asked.
  giveUp();
  return new Promise((resolve, reject) => {
    const handlers = Object.entries(choices).map(([name, source]) => {
      const handler = () => {
        stop();
        onOpen();
        pictures.pick(source).then(resolve, reject);
      };
      return [name, handler] as const;
    });
    const stop = () => {
      for (const [name, handler] of handlers) eventBus.off(name, handler);
    };
    for (const [name, handler] of handlers) eventBus.on(name, handler);
    giveUp = () => {
      stop();
      reject(new Failure());
    };
    eventBus.emit('sheet_dialog', { title, onCancel: giveUp });
  });
}

export class FileStore extends Base {
  /** What goes up for the page on top is for nobody any more. */
  drop = () => {};

  /** Whoever only goes elsewhere meanwhile still gets the picture: a draft may wait for it. */
  upload(title = '文件上传', secret = false, options: ResizeOptions = {}): Promise<string> {
    let release: (() => void) | undefined;
    const hold = () => {
      release ??= this.#holdPage();
    };
    const run = async () => {
      // An iPhone may first fetch the picture from its cloud. A browser doesn't always tell that none was chosen.
      const picked = uploadWithTitle(title, device.os === 'web' ? undefined : hold);
      try {
        // What one person has chosen is never saved to the next one's account.
        const local = await forUser(picked);
        hold();
        const stored = uploadImageWithSize(local, { type: secret ? 'face' : 'photo' }, options);
        return (await forUser(stored)).data;
      } finally {
        release?.();
        // The picker has made a copy.
        quietly(picked.then((local) => files.remove(local)));
      }
    };
    return this.#unlessDropped(run());
  }

  #unlessDropped(stored: Promise<string>) {
    let isWanted = true;
    this.drop = () => {
      isWanted = false;
    };
    return handled(
      whileAsked(() => isWanted, stored).catch((cause) => {
        // A cancel has no text. Its toast has gone: whoever has left may be saving something under another.
        const { message, code } = Failure.from(cause);
        this.toast(message, code ? 'fail' : 'info');
        return this.reject(cause);
      }),
    );
  }

  /** Keeps taps from the page that waits for a picture, not from the one beneath it. Gives the function that ends it. */
  #holdPage(text = '上传文件中') {
    const open = () => openLoading(text, this, undefined, 'page');
    open();
    // Work in the background closes whatever loading toast there is when it ends.
    const stopHolding = reaction(
      () => toasts.loading,
      (loading) => loading || open(),
    );
    const stopWatching = reaction(
      () => this.rootStore.nav.topRoute?.key,
      () => release(),
    );
    const release = () => {
      stopHolding();
      stopWatching();
      if (this.toastLoadingKey) this.toastClose();
    };
    return release;
  }

  uploadSecret(title = '文件上传', options: ResizeOptions = {}) {
    return this.upload(title, true, options);
  }

  async pickAndCrop(title = '文件上传') {
    const local = await uploadWithTitle(title);
    return pictures.crop(local).finally(() => quietly(files.remove(local)));
  }

  uploadVideo(path: string, watched: Watched, kind: BucketKind = 'face') {
    return this.baseFetch('uploadVideo', async () => (await forUser(uploadVideo(path, kind, watched))).data);
  }

  /** Uploads a face that was just taken. */
  resize(path: string, { message = '正在保存中' } = {}) {
    return this.#store(uploadImageWithSize(path, { type: 'face' }, { quality: 50 }), message);
  }

  uploadPdf(file: PickedDocument) {
    return this.#store(uploadPdf(file, 'face'));
  }

  #store(stored: Promise<{ data: string }>, message?: string) {
    const release = this.#holdPage(message);
    return this.#unlessDropped(
      forUser(stored)
        .then(({ data }) => data)
        .finally(release),
    );
  }

  /** Of no picture there is no address. */
  commonUrl(path?: string | null, { size = 0 } = {}): string {
    if (!path || isAddress(path)) return path || '';
    return fetchCommonImage(size > 0 ? formatUrl(path, size) : path);
  }

  secretUrl(path: string) {
    return fetchSecretImage(path);
  }
}
