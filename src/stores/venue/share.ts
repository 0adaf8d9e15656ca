import type { ShareOptions } from 'kovan-component/share/share';
import { Base } from 'kovan-state/Base';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { ignoreFailure, markHandled } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { urlConstants } from 'kovan-util/urls';
import { getWechat } from 'kovan-util/wechat';
import { wechatShare } from 'kovan-util/wechatShare';
import { observable, observableRef } from 'mobx';
import { type BeforeShare, type ShareMethod, ShareSession, wasRefused } from './ShareSession';
import { type PageCard, type Poster, type SalesPageCard, shareService } from './shareService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    share: ShareStore;
  }
}

interface PictureOptions extends BeforeShare {
  title?: string;
  isOnlyWeixin?: boolean;
  /** If true, the share sheet offers only the timeline, even if `isOnlyWeixin` is true. */
  isOnlyTimeline?: boolean;
  /** Runs once, at the end. If WeChat doesn't respond, `failed` is false. */
  callback?: (failed: boolean) => unknown;
  /** Runs when WeChat reports that the picture was shared, however late. */
  onShared?: () => unknown;
}

interface DownloadOptions extends BeforeShare, PageContent {}

interface PageContent extends PageCard {
  /** Runs when WeChat has responded, or has taken too long. */
  callback?: (method: ShareMethod) => unknown;
}

interface CardOptions {
  /** 0 for a chat, 1 for the timeline. */
  type?: number;
  /** Runs after the request for the sales card, even if it failed. */
  callback?: (type: number) => unknown;
}

interface SalesCardOptions extends BeforeShare {
  /**
   * If true, sharing to a chat sends a mini program card instead of a web page. `onlyTimelineMini` does the
   * same for the timeline, but even then the card is sent to a chat.
   */
  onlySessionMini?: boolean;
  onlyTimelineMini?: boolean;
  /**
   * Runs after the request for the sales card, even if it failed. `type` is 0 for a chat, 1 for the timeline.
   */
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

function sendMiniProgram(salesCard: SalesPageCard, isPublished: boolean) {
  const card = salesCard.share_id || salesCard.request_id ? salesCard : {};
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

/**
 * Shares content of the current venue to WeChat. There is only one share sheet: it belongs to the screen that
 * opened it last.
 */
export class ShareStore extends Base {
  /** Poster type for a venue that now takes orders online. `AI_ONLINE` is for a new AI venue. */
  readonly ORDER_ONLINE = 0;
  readonly AI_ONLINE = 1;

  @observableRef accessor online = noPoster;
  @observableRef accessor upgradeOnline = noPoster;
  @observable accessor upgradeOnlineUrl = '';

  /** Shares a picture. If `picture` is empty, tapping a target on the share sheet does nothing. */
  onWxShare(picture: string, options: PictureOptions = {}) {
    const { title, isOnlyWeixin, isOnlyTimeline, callback, onShared } = options;
    const sheet = {
      title,
      visibleWeixin: !isOnlyTimeline,
      visibleTimeline: Boolean(isOnlyTimeline) || !isOnlyWeixin,
    };
    new ShareSession(sheet, options, async (method, session) => {
      if (!picture) return;
      const imageRequest = wechatShare.setImageUrl(picture, 'imageUrl')[method]();
      markHandled(imageRequest.then(onShared));
      const failed = await session.finish(imageRequest);
      callback?.(failed);
    });
  }

  /** Shares the page where other managers can download the app. */
  onDownloadShare(sheet: ShareOptions = {}, options: DownloadOptions = {}) {
    new ShareSession(sheet, options, (method, session) =>
      this.shareUrl(method, { ...downloadPage(), ...options }, session),
    );
  }

  /**
   * Shares a web page to WeChat. If the user chose the target on a share sheet, pass the `session`, which
   * then closes the sheet.
   */
  async shareUrl(method: ShareMethod = 'shareToSession', page: PageContent = {}, session?: ShareSession) {
    const pageRequest = sendPage(method, page);
    await (session ? session.finish(pageRequest) : wasRefused(pageRequest));
    page.callback?.(method);
  }

  /** Opens the share sheet for the venue's sales card: a link where players buy membership cards. */
  onWeChatShare(sheet: ShareOptions = {}, options: SalesCardOptions = {}) {
    new ShareSession(sheet, options, (method, session) => {
      const type = method === 'shareToSession' ? 0 : 1;
      const isMini = type === 0 ? options.onlySessionMini : options.onlyTimelineMini;
      const send = isMini ? this.onWxMiniShare : this.onWxUrlShare;
      return send({ type, callback: options.callback }, session);
    });
  }

  /** Shares the venue's sales card (a link where players buy membership cards) as a web page. */
  async onWxUrlShare({ type = 0, callback }: CardOptions = {}, session?: ShareSession) {
    try {
      const method = type === 0 ? 'shareToSession' : 'shareToTimeline';
      this.shareUrl(method, await this.#fetchCard(type), session);
    } finally {
      callback?.(type);
    }
  }

  /**
   * Shares the venue's sales card (a link where players buy membership cards) so that it opens in a WeChat
   * mini program. It always goes to a chat.
   */
  async onWxMiniShare({ type = 0, callback }: CardOptions = {}, session?: ShareSession) {
    try {
      markHandled(sendMiniProgram(await this.#fetchCard(type), this.rootStore.env.is_prod));
    } finally {
      session?.close();
      callback?.(type);
    }
  }

  async #fetchCard(type: number): Promise<SalesPageCard> {
    const { stadium } = this.rootStore;
    this.toastLoadingShort();
    try {
      return (
        (await ifSameVenue(shareService.getWxShareCard({ type, stadium_id: stadium.info.id }))).data ?? {}
      );
    } finally {
      this.toastClose();
    }
  }

  /** Resolves to the URL of a poster's picture, or to an empty string if there is none or loading fails. */
  async fetchImageUrl(kind: number = this.ORDER_ONLINE): Promise<string> {
    const response = await ignoreFailure(
      ifSameVenue(shareService.getPoster(this.rootStore.stadium.info.id, kind)),
    );
    if (!response) return '';
    const { data } = response;
    const poster = { ...noPoster, ...data, ...(data?.path && { url: urlConstants.DATA + data.path }) };
    if (kind === this.AI_ONLINE) this.upgradeOnline = poster;
    else this.online = poster;
    return poster.url;
  }

  /**
   * Like `fetchImageUrl`, but retries every second, because the servers take a moment to draw a new poster.
   */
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
    const url = await ignoreFailure(ifSameVenue(this.fetchImageWithTry(this.AI_ONLINE, 2)));
    if (url !== undefined) this.upgradeOnlineUrl = url;
  }

  /** Tells the servers that a poster is being shared. */
  shareSuccess(kind: number = this.ORDER_ONLINE): Promise<unknown> {
    const request = shareService.getShareSuccess(this.rootStore.stadium.info.id, kind);
    return markHandled(request.then(({ data }) => data));
  }

  override resetVenue() {
    this.online = noPoster;
    this.upgradeOnline = noPoster;
    this.upgradeOnlineUrl = '';
  }
}
