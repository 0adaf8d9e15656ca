import { eventBus } from 'kovan-util/eventBus';

export interface ShareOptions {
  title?: string;
  visibleWeixin?: boolean;
  visibleTimeline?: boolean;
}

interface ShareTargets {
  title?: string;
  /** Shares to a chat; without it the sheet doesn't offer one. */
  weixin?: () => unknown;
  timeline?: () => unknown;
}

const targets = { share_weixin: 'weixin', share_timeline: 'timeline' } as const;

let latest: ShareTargets | undefined;

/** The sheet that asks where to share to. It stays open until the share is done and closes it. */
export const Share = {
  open: (options?: ShareOptions) => eventBus.emit('share_dialog', options),
  close: () => eventBus.emit('share_dialog.close'),

  /**
   * Opens the sheet for one share: whoever asked before is no longer answered. A target answers one tap, and
   * another after its handler has rejected. Gives a function that closes the sheet unless it is somebody else's
   * by then.
   */
  ask(asked: ShareTargets): () => void {
    latest = asked;
    const arm = (event: string, handler: () => unknown): unknown =>
      eventBus.once(event, () => {
        Promise.resolve(handler()).catch(() => latest === asked && arm(event, handler));
      });
    for (const [event, target] of Object.entries(targets)) {
      eventBus.removeAll(event);
      const handler = asked[target];
      if (handler) arm(event, handler);
    }
    const { title, weixin, timeline } = asked;
    Share.open({ title, visibleWeixin: Boolean(weixin), visibleTimeline: Boolean(timeline) });
    return () => {
      if (latest === asked) Share.close();
    };
  },
};
