import { files } from 'kovan-platform/files';
import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { uploadImageWithSize } from 'kovan-util/objectStorage';
import { observable } from 'mobx';

/**
 * A recorded video. `url` and `thumb` are files on the device or, after the upload, paths in the private
 * bucket.
 */
export interface RecordedVideo {
  url: string;
  /** Thumbnail of the beginning; empty if it couldn't be created. */
  thumb: string;
  /** In seconds. */
  duration: number;
}

/**
 * Uploads a video from the device. If an upload fails, the next attempt skips the files that have already
 * been uploaded.
 */
export class VideoUpload {
  /** Upload progress from 0 to 1; `undefined` while nothing is being uploaded. */
  @observable accessor progress: number | undefined;
  readonly #local: RecordedVideo;
  readonly #stored = { url: '', thumb: '' };
  #abort = new AbortController();

  constructor(local: RecordedVideo) {
    this.#local = local;
  }

  async send(): Promise<RecordedVideo> {
    const { url, thumb, duration } = this.#local;
    const stored = this.#stored;
    this.#abort = new AbortController();
    this.progress = 0;
    try {
      if (thumb) stored.thumb ||= (await uploadImageWithSize(thumb, { type: 'face' })).data;
      stored.url ||= await rootStore.file.uploadVideo(url, {
        abort: this.#abort,
        onProgress: (progress) => {
          this.progress = progress;
        },
      });
      return { ...stored, duration };
    } finally {
      this.progress = undefined;
    }
  }

  /** Cancels the upload, and deletes the local video and its thumbnail. */
  discard() {
    this.#abort.abort();
    for (const file of [this.#local.url, this.#local.thumb]) if (file) ignoreFailure(files.remove(file));
  }
}
