import { device } from 'kovan-platform/device';
import type { PickedDocument } from 'kovan-platform/documents';
import { files } from 'kovan-platform/files';
import { pictures } from 'kovan-platform/pictures';
import { eventBus } from 'kovan-util/eventBus';
import { Failure, ignoreFailure, markHandled } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import {
  type BucketKind,
  fetchCommonImage,
  fetchSecretImage,
  isUrl,
  type UploadControl,
  uploadImageWithSize,
  uploadPdf,
  uploadVideo,
} from 'kovan-util/objectStorage';
import { formatUrl } from 'kovan-util/text';
import { reaction } from 'mobx';
import { Base } from '../Base';
import { ifSameUser } from '../scope';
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

let cancelPicking = () => {};

/**
 * Lets the user take a picture (拍照) or choose one from the album (从相册选择), and resolves to its local file.
 * Despite the name, doesn't upload it. Rejects without a message if no picture is chosen. Calls `onOpen`
 * before the camera or the album opens.
 */
export function uploadWithTitle(title: string, onOpen = () => {}): Promise<string> {
  // Cancel the previous call: only the latest one gets the picture.
  cancelPicking();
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
    cancelPicking = () => {
      stop();
      reject(new Failure());
    };
    eventBus.emit('sheet_dialog', { title, onCancel: cancelPicking });
  });
}

export class FileStore extends Base {
  /**
   * Discards the upload that the current screen is waiting for. Its promise then rejects without a message.
   */
  discardUpload = () => {};

  /**
   * Lets the user choose a picture, uploads it and resolves to its storage path. Also resolves if the user
   * has left the page in the meantime, because a draft may be waiting for the picture.
   */
  upload(title = '文件上传', secret = false, options: ResizeOptions = {}): Promise<string> {
    let release: (() => void) | undefined;
    const blockPage = () => {
      release ??= this.#blockPage();
    };
    const run = async () => {
      // Block the page before the picture is available, because an iPhone may have to download it from the
      // cloud first. Don't do this in a browser: it doesn't always report that the user chose no picture, and
      // the page would then stay blocked.
      const picked = uploadWithTitle(title, device.os === 'web' ? undefined : blockPage);
      try {
        // Drop the picture if the user has signed out since: it must never be saved to the next user's
        // account.
        const local = await ifSameUser(picked);
        blockPage();
        const stored = uploadImageWithSize(local, { type: secret ? 'face' : 'photo' }, options);
        return (await ifSameUser(stored)).data;
      } finally {
        release?.();
        // Remove the copy that the picker made.
        ignoreFailure(picked.then((local) => files.remove(local)));
      }
    };
    return this.#unlessDiscarded(run());
  }

  #unlessDiscarded(stored: Promise<string>) {
    let isWanted = true;
    this.discardUpload = () => {
      isWanted = false;
    };
    return markHandled(
      ifUnchanged(() => isWanted, stored).catch((cause) => {
        // Don't call `rejectWith`: it would also close the loading toast, which may belong to another action
        // by now. If the failure has no message, for example because the user cancelled, no toast shows.
        const { message, code } = Failure.from(cause);
        this.toast(message, code ? 'fail' : 'info');
        return this.reject(cause);
      }),
    );
  }

  /**
   * Blocks the page that waits for an upload, until the user leaves it. Returns a function that unblocks it
   * earlier.
   */
  #blockPage(text = '上传文件中') {
    const open = () => openLoading(text, this, undefined, 'page');
    open();
    // Reopen the loading toast if background work closes it: such work closes any loading toast when it ends.
    const stopReopening = reaction(
      () => toasts.loading,
      (loading) => loading || open(),
    );
    const stopWatching = reaction(
      () => this.rootStore.nav.topRoute?.key,
      () => release(),
    );
    const release = () => {
      stopReopening();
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
    return pictures.crop(local).finally(() => ignoreFailure(files.remove(local)));
  }

  uploadVideo(path: string, control: UploadControl, kind: BucketKind = 'face') {
    return this.baseFetch(
      'uploadVideo',
      async () => (await ifSameUser(uploadVideo(path, kind, control))).data,
    );
  }

  /** Resizes a face photo that was just taken, uploads it and resolves to its storage path. */
  resize(path: string, { message = '正在保存中' } = {}) {
    return this.#store(uploadImageWithSize(path, { type: 'face' }, { quality: 50 }), message);
  }

  uploadPdf(file: PickedDocument) {
    return this.#store(uploadPdf(file, 'face'));
  }

  #store(stored: Promise<{ data: string }>, message?: string) {
    const release = this.#blockPage(message);
    return this.#unlessDiscarded(
      ifSameUser(stored)
        .then(({ data }) => data)
        .finally(release),
    );
  }

  /** Returns the URL of a public picture, or '' if there is no path. */
  commonUrl(path?: string | null, { size = 0 } = {}): string {
    if (!path || isUrl(path)) return path || '';
    return fetchCommonImage(size > 0 ? formatUrl(path, size) : path);
  }

  secretUrl(path: string) {
    return fetchSecretImage(path);
  }
}
