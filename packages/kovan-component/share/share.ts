import { eventBus } from 'kovan-util/eventBus';

export interface ShareOptions {
  title?: string;
  visibleWeixin?: boolean;
  visibleTimeline?: boolean;
}

interface ShareTargets {
  title?: string;
  /** Shares to a chat in WeChat. If it is missing, the share sheet doesn't offer that. */
  weixin?: () => unknown;
  timeline?: () => unknown;
}

const targets = { share_weixin: 'weixin', share_timeline: 'timeline' } as const;

let latest: ShareTargets | undefined;

/** The sheet for choosing where to share. It stays open until the user cancels or the caller closes it. */
export const Share = {
  open: (options?: ShareOptions) => eventBus.emit('share_dialog', options),
  close: () => eventBus.emit('share_dialog.close'),

  /**
   * Opens the share sheet with new handlers, which replace those of the previous call. Each handler runs
   * once; if it rejects, it can run again. Returns a function that closes the sheet, unless a later call has
   * opened it again.
   */
  ask(options: ShareTargets): () => void {
    latest = options;
    const listenOnce = (event: string, handler: () => unknown): unknown =>
      eventBus.once(event, () => {
        Promise.resolve(handler()).catch(() => latest === options && listenOnce(event, handler));
      });
    for (const [event, target] of Object.entries(targets)) {
      eventBus.removeAll(event);
      const handler = options[target];
      if (handler) listenOnce(event, handler);
    }
    const { title, weixin, timeline } = options;
    Share.open({ title, visibleWeixin: Boolean(weixin), visibleTimeline: Boolean(timeline) });
    return () => {
      if (latest === options) Share.close();
    };
  },
};
