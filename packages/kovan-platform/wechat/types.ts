/** What the vendor's failures carry beside their text: -2 when the user cancelled. */
export interface WechatFailure {
  code: number;
  errCode: number;
  errStr: string;
}

export interface WechatAuth {
  errCode: number;
  errStr?: string;
  /** Works once; the servers exchange it for the user's WeChat identity. */
  code: string;
}

/** The pictures are web addresses, of any size. Fields that `type` doesn't name may be left from an earlier card. */
export interface WechatCard {
  /** "news" is the page at `webpageUrl`, "imageUrl" the picture there. */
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
  /** The picture's web address. */
  hdImageData: string;
  withShareTicket?: boolean;
  /** 0 the published version, 2 the one under trial. */
  miniProgramType?: number;
}

/** Everything that fails rejects with a `PlatformError` that is also a `WechatFailure`. */
export interface Wechat {
  registerApp(appId: string): Promise<void>;
  isInstalled(): Promise<boolean>;
  auth(scope?: string): Promise<WechatAuth>;
  /** `order` goes through as the payment call of the servers answered it. */
  pay(order: Record<string, unknown>): Promise<unknown>;
  shareToSession(card: WechatCard): Promise<unknown>;
  shareToTimeline(card: WechatCard): Promise<unknown>;
  shareMiniProgram(card: WechatMiniProgram): Promise<unknown>;
}
