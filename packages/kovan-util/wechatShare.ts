import type { WechatCard } from 'kovan-platform/wechat';
import { Failure } from './failure';
import { checkInstall, getWechat } from './wechat';

async function send(sending: Promise<unknown>): Promise<string> {
  try {
    await sending;
  } catch {
    throw new Failure('\b分享失败');
  }
  return '分享成功';
}

/** What is shared to WeChat. Setters chain; a field that isn't set keeps the value of the last share. */
export class Share {
  type = 'news';
  thumbImage = '';
  imageUrl = '';
  videoUrl = '';
  musicUrl = '';
  webpageUrl = '';
  title = '';
  description = '';

  #set(fields: Partial<WechatCard>): this {
    return Object.assign(this, fields);
  }

  setThumbImage(thumbImage: string) {
    return this.#set({ thumbImage });
  }
  setPageUrl(webpageUrl: string, type = 'news') {
    return this.#set({ webpageUrl, type });
  }
  setImageUrl(imageUrl: string, type = 'image') {
    return this.#set({ imageUrl, type });
  }
  setVideoUrl(videoUrl: string, type = 'video') {
    return this.#set({ videoUrl, type });
  }
  setMusicUrl(musicUrl: string, type = 'audio') {
    return this.#set({ musicUrl, type });
  }
  setTitle(title = '') {
    return this.#set({ title });
  }
  setDescription(description = '') {
    return this.#set({ description });
  }
  setType(type = 'news') {
    return this.#set({ type });
  }

  canShare() {
    return checkInstall();
  }

  shareToSession(): Promise<string> {
    return send(getWechat().shareToSession({ ...this }));
  }

  /** The timeline takes neither videos nor music. */
  shareToTimeline(): Promise<string> {
    const { videoUrl: _, musicUrl: __, ...card } = this;
    return send(getWechat().shareToTimeline(card));
  }
}

export const wechatShare = new Share();
