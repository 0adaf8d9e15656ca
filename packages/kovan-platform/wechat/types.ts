/** Fields of a WeChat error besides its message. The code is -2 if the user cancelled. */
export interface WechatFailure {
  code: number;
  errCode: number;
  errStr: string;
}

export interface WechatAuth {
  errCode: number;
  errStr?: string;
  /** Single-use authorisation code, which the servers exchange for the user's WeChat identity. */
  code: string;
}

/**
 * A card to share in WeChat. `thumbImage` and `imageUrl` are URLs of images of any size. Fields that `type`
 * doesn't use may still have the values of an earlier card.
 */
export interface WechatCard {
  /** "news" shares the page at `webpageUrl`, "imageUrl" the picture at `imageUrl`. */
  type: string;
  title?: string;
  description?: string;
  thumbImage?: string;
  imageUrl?: string;
  videoUrl?: string;
  musicUrl?: string;
  webpageUrl?: string;
}

export interface WechatMiniProgram {
  type: 'mini';
  title: string;
  description: string;
  webpageUrl: string;
  userName: string;
  path: string;
  /** URL of the preview image. */
  hdImageData: string;
  withShareTicket?: boolean;
  /**
   * Which version of the mini program opens: 0 the published one, 1 the development version, 2 the trial
   * version.
   */
  miniProgramType?: number;
}

/** The WeChat SDK. If a method fails, it rejects with a `PlatformError` that is also a `WechatFailure`. */
export interface Wechat {
  registerApp(appId: string): Promise<void>;
  isInstalled(): Promise<boolean>;
  auth(scope?: string): Promise<WechatAuth>;
  /** Starts a payment. `order` comes unchanged from the servers' response. */
  pay(order: Record<string, unknown>): Promise<unknown>;
  shareToSession(card: WechatCard): Promise<unknown>;
  shareToTimeline(card: WechatCard): Promise<unknown>;
  shareMiniProgram(card: WechatMiniProgram): Promise<unknown>;
}
