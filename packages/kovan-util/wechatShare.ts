import type { WechatCard } from 'kovan-platform/wechat';
import { Failure } from './failure';
import { checkInstall, getWechat } from './wechat';

async function resultMessage(sharing: Promise<unknown>): Promise<string> {
  try {
    await sharing;
  } catch {
    throw new Failure('\b分享失败');
  }
  return '分享成功';
}

/**
 * Content to share to WeChat. Setters can be chained. A field that isn't set keeps its value from the last
 * share.
 */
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
    return resultMessage(getWechat().shareToSession({ ...this }));
  }

  /** Shares to the timeline, which accepts neither videos nor music. */
  shareToTimeline(): Promise<string> {
    const { videoUrl: _, musicUrl: __, ...card } = this;
    return resultMessage(getWechat().shareToTimeline(card));
  }
}

export const wechatShare = new Share();
