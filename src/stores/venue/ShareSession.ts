import { Share, type ShareOptions } from 'kovan-component/share/share';
import { rootStore } from 'kovan-state/rootStore';

export type ShareMethod = 'shareToSession' | 'shareToTimeline';

/** Run when their target is tapped, before anything is fetched or sent. */
export interface BeforeShare {
  beforeWeixinFn?: () => unknown;
  beforeTimelineFn?: () => unknown;
}

/** Whoever stays in WeChat gives no answer. */
const patience = 10_000;

/** WeChat's answer, or the end of the patience with it; says whether it refused. */
export const answerOf = (answer: Promise<unknown>) =>
  new Promise<boolean>((end) => {
    const watchdog = setTimeout(end, patience, false);
    answer
      .then(
        () => end(false),
        () => end(true),
      )
      .finally(() => clearTimeout(watchdog));
  });

/** One share, from the opening of the sheet to its one end. */
export class ShareSession {
  #isTaken = false;
  /** What the main dialog showed under the sheet when a target was tapped. */
  #dialog: object | undefined;
  readonly #closeSheet: () => void;

  /** When `send` rejects, a target can be tapped again. */
  constructor(
    { title, visibleWeixin = true, visibleTimeline = true }: ShareOptions,
    { beforeWeixinFn, beforeTimelineFn }: BeforeShare,
    send: (method: ShareMethod, session: ShareSession) => Promise<unknown>,
  ) {
    const target = (method: ShareMethod, before?: () => unknown) => async () => {
      // By rejecting, the other target stays usable in case this share comes to nothing.
      if (this.#isTaken) throw new Error('A share is under way');
      this.#isTaken = true;
      this.#dialog = rootStore.alert.config;
      try {
        before?.();
        await send(method, this);
      } catch (cause) {
        this.#isTaken = false;
        throw cause;
      }
    };
    this.#closeSheet = Share.ask({
      title,
      weixin: visibleWeixin ? target('shareToSession', beforeWeixinFn) : undefined,
      timeline: visibleTimeline ? target('shareToTimeline', beforeTimelineFn) : undefined,
    });
  }

  /** Closes the sheet and the dialog under it, but nothing that has opened since. */
  close() {
    const { alert } = rootStore;
    this.#closeSheet();
    if (alert.config === this.#dialog && alert.config.state) alert.hide();
  }

  /** Closes when WeChat answers or has been silent for too long; says whether the share failed. */
  async finish(answer: Promise<unknown>): Promise<boolean> {
    const failed = await answerOf(answer);
    this.close();
    return failed;
  }
}
