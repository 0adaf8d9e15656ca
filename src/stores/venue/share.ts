import type { ShareOptions } from 'kovan-component/share/share';
import { Base } from 'kovan-state/Base';
import { currentScope, inScope } from 'kovan-state/scope';
import { handled, quietly } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { urlConstants } from 'kovan-util/urls';
import { getWechat } from 'kovan-util/wechat';
import { wechatShare } from 'kovan-util/wechatShare';
import { observable, observableRef } from 'mobx';
import { answerOf, type BeforeShare, type ShareMethod, ShareSession } from './ShareSession';
import { type PageCard, type Poster, type SaleCard, shareService } from './shareService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    share: ShareStore;
  }
}

interface PictureOptions extends BeforeShare {
  title?: string;
  isOnlyWeixin?: boolean;
  /** Wins over `isOnlyWeixin`. */
  isOnlyTimeline?: boolean;
  /** Runs once, at the end. A share that WeChat says nothing about hasn't failed. */
  callback?: (failed: boolean) => unknown;
  /** Runs when WeChat says that the picture went out, however late. */
  onShared?: () => unknown;
}

interface DownloadOptions extends BeforeShare, PageContent {}

interface PageContent extends PageCard {
  /** Runs when WeChat has answered, or been silent for too long. */
  callback?: (method: ShareMethod) => unknown;
}

interface CardOptions {
  /** 0 for a chat, 1 for the timeline. */
  type?: number;
  /** Runs when the card has been fetched, or couldn't be. */
  callback?: (type: number) => unknown;
}

interface SaleCardOptions extends BeforeShare {
  /** That target sends a card of the mini program instead of a web page. Such a card always goes to a chat. */
  onlySessionMini?: boolean;
  onlyTimelineMini?: boolean;
  /** Runs when the card has been fetched, or couldn't be; 0 for a chat, 1 for the timeline. */
  callback?: (type: number) => unknown;
}

const noPoster: Poster & { url: string } = { url: '', stadium_name: '', stadium_qrcode: '', date: '' };

const downloadPage = (): PageCard => ({
  title: '【Kovan场馆】一个为场馆增加收益的AI智能营业平台',
  desc: '无须动脑和动手\n让您的场馆年收益增长数倍',
  hdImageData: `${urlConstants.DATA}/assets/b_logo_bottom.png`,
  request_url: `${urlConstants.DOWNLOAD}/b/index.html`,
});

const sendPage = (method: ShareMethod, { title, desc, hdImageData = '', request_url = '' }: PageCard) =>
  wechatShare
    .setTitle(title)
    .setDescription(desc || title)
    .setThumbImage(hdImageData)
    .setPageUrl(request_url)
    [method]();

function sendMiniProgram(given: SaleCard, isPublished: boolean) {
  const card = given.share_id || given.request_id ? given : {};
  const title = card.title || 'Kovan场馆';
  return getWechat().shareMiniProgram({
    type: 'mini',
    title,
    description: title,
    webpageUrl: card.share_url || card.request_url || '',
    userName: card.userName ?? '',
    path: card.path ?? '',
    hdImageData: card.hdImageData || `${urlConstants.DATA}/demo/2.png`,
    withShareTicket: false,
    miniProgramType: isPublished ? 0 : 2,
  });
}

/** Shares to WeChat what belongs to the current venue. The screen that asked last owns the sheet. */
export class ShareStore extends Base {
  /** The kinds of poster: the venue takes orders online, it has become an AI venue. */
  readonly ORDER_ONLINE = 0;
  readonly AI_ONLINE = 1;

  @observableRef accessor online = noPoster;
  @observableRef accessor upgradeOnline = noPoster;
  @observable accessor upgradeOnlineUrl = '';

  /** Shares a picture. Without one the targets do nothing. */
  onWxShare(picture: string, options: PictureOptions = {}) {
    const { title, isOnlyWeixin, isOnlyTimeline, callback, onShared } = options;
    const sheet = {
      title,
      visibleWeixin: !isOnlyTimeline,
      visibleTimeline: Boolean(isOnlyTimeline) || !isOnlyWeixin,
    };
    new ShareSession(sheet, options, async (method, session) => {
      if (!picture) return;
      const answer = wechatShare.setImageUrl(picture, 'imageUrl')[method]();
      handled(answer.then(onShared));
      const failed = await session.finish(answer);
      callback?.(failed);
    });
  }

  /** Shares the page on which other managers get the app. */
  onDownloadShare(sheet: ShareOptions = {}, options: DownloadOptions = {}) {
    new ShareSession(sheet, options, (method, session) =>
      this.shareUrl(method, { ...downloadPage(), ...options }, session),
    );
  }

  /** Hands a web page to WeChat, and closes the sheet that it was chosen on. */
  async shareUrl(method: ShareMethod = 'shareToSession', page: PageContent = {}, session?: ShareSession) {
    const answer = sendPage(method, page);
    await (session ? session.finish(answer) : answerOf(answer));
    page.callback?.(method);
  }

  /** Shares the card that sells the venue's membership cards. */
  onWeChatShare(sheet: ShareOptions = {}, options: SaleCardOptions = {}) {
    new ShareSession(sheet, options, (method, session) => {
      const type = method === 'shareToSession' ? 0 : 1;
      const isMini = type === 0 ? options.onlySessionMini : options.onlyTimelineMini;
      const send = isMini ? this.onWxMiniShare : this.onWxUrlShare;
      return send({ type, callback: options.callback }, session);
    });
  }

  /** That card as a web page. */
  async onWxUrlShare({ type = 0, callback }: CardOptions = {}, session?: ShareSession) {
    try {
      const method = type === 0 ? 'shareToSession' : 'shareToTimeline';
      this.shareUrl(method, await this.#fetchCard(type), session);
    } finally {
      callback?.(type);
    }
  }

  /** The same as a card of the mini program, which always goes to a chat. */
  async onWxMiniShare({ type = 0, callback }: CardOptions = {}, session?: ShareSession) {
    try {
      handled(sendMiniProgram(await this.#fetchCard(type), this.rootStore.env.is_prod));
    } finally {
      session?.close();
      callback?.(type);
    }
  }

  async #fetchCard(type: number): Promise<SaleCard> {
    const { stadium } = this.rootStore;
    this.toastLoadingShort();
    try {
      return (await inScope(shareService.getWxShareCard({ type, stadium_id: stadium.info.id }))).data ?? {};
    } finally {
      this.toastClose();
    }
  }

  /** The address of a poster's picture; empty where there is none, or no answer. */
  async fetchImageUrl(kind: number = this.ORDER_ONLINE): Promise<string> {
    const answer = await quietly(inScope(shareService.getPoster(this.rootStore.stadium.info.id, kind)));
    if (!answer) return '';
    const { data } = answer;
    const poster = { ...noPoster, ...data, ...(data?.path && { url: urlConstants.DATA + data.path }) };
    if (kind === this.AI_ONLINE) this.upgradeOnline = poster;
    else this.online = poster;
    return poster.url;
  }

  /** The servers take a moment to draw a new poster. */
  async fetchImageWithTry(kind: number = this.ORDER_ONLINE, retries = 0): Promise<string> {
    if (retries <= 0) return this.fetchImageUrl(kind);
    const { venue } = currentScope();
    for (let tries = 0; tries <= retries && venue === currentScope().venue; tries++) {
      const url = await this.fetchImageUrl(kind);
      if (url) return url;
      await delay(1000);
    }
    return '';
  }

  async fetchUpgradeImageUrl() {
    const url = await quietly(inScope(this.fetchImageWithTry(this.AI_ONLINE, 2)));
    if (url !== undefined) this.upgradeOnlineUrl = url;
  }

  /** Tells the servers that a poster is being shared. */
  shareSuccess(kind: number = this.ORDER_ONLINE): Promise<unknown> {
    const answer = shareService.getShareSuccess(this.rootStore.stadium.info.id, kind);
    return handled(answer.then(({ data }) => data));
  }

  override resetVenue() {
    this.online = noPoster;
    this.upgradeOnline = noPoster;
    this.upgradeOnlineUrl = '';
  }
}
