import { files } from 'kovan-platform/files';
import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';
import { uploadImageWithSize } from 'kovan-util/objectStorage';
import { observable } from 'mobx';

/** By addresses on the device, or by paths in the private bucket. */
export interface TakenVideo {
  url: string;
  /** How it begins; empty where no picture could be made of it. */
  thumb: string;
  /** Seconds. */
  duration: number;
}

/** The way of a video from the device to the servers. What has arrived there isn't sent by another try. */
export class VideoUpload {
  /** Which part of it has been sent, from 0 to 1; nothing while it isn't under way. */
  @observable accessor part: number | undefined;
  readonly #local: TakenVideo;
  readonly #stored = { url: '', thumb: '' };
  #abort = new AbortController();

  constructor(local: TakenVideo) {
    this.#local = local;
  }

  async send(): Promise<TakenVideo> {
    const { url, thumb, duration } = this.#local;
    const stored = this.#stored;
    this.#abort = new AbortController();
    this.part = 0;
    try {
      if (thumb) stored.thumb ||= (await uploadImageWithSize(thumb, { type: 'face' })).data;
      stored.url ||= await rootStore.file.uploadVideo(url, {
        abort: this.#abort,
        onProgress: (part) => {
          this.part = part;
        },
      });
      return { ...stored, duration };
    } finally {
      this.part = undefined;
    }
  }

  /** Nothing of it stays on the device. */
  drop() {
    this.#abort.abort();
    for (const file of [this.#local.url, this.#local.thumb]) if (file) quietly(files.remove(file));
  }
}
