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

/** The sheet that asks where to share to. It stays open until the share is done and closes it. */
export const Share = {
  open: (options?: ShareOptions) => eventBus.emit('share_dialog', options),
  close: () => eventBus.emit('share_dialog.close'),

  /** Opens the sheet for one share: whoever asked before is no longer answered. */
  ask({ title, ...handlers }: ShareTargets) {
    for (const [event, target] of Object.entries(targets)) {
      eventBus.removeAll(event);
      const handler = handlers[target];
      if (handler) eventBus.once(event, () => void handler());
    }
    const { weixin, timeline } = handlers;
    Share.open({ title, visibleWeixin: Boolean(weixin), visibleTimeline: Boolean(timeline) });
  },
};
