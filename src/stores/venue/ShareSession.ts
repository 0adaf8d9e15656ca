import { Share, type ShareOptions } from 'kovan-component/share/share';
import { rootStore } from 'kovan-state/rootStore';

export type ShareMethod = 'shareToSession' | 'shareToTimeline';

/**
 * Callbacks that run when a target on the share sheet (a chat or the timeline) is tapped, before anything is
 * fetched or sent.
 */
export interface BeforeShare {
  beforeWeixinFn?: () => unknown;
  beforeTimelineFn?: () => unknown;
}

/** How long to wait for WeChat's response, in milliseconds. If the manager stays in WeChat, there is none. */
const replyTimeout = 10_000;

/**
 * Resolves to true if WeChat refuses the share, otherwise to false, even if WeChat doesn't respond in time.
 */
export const wasRefused = (request: Promise<unknown>) =>
  new Promise<boolean>((end) => {
    const watchdog = setTimeout(end, replyTimeout, false);
    request
      .then(
        () => end(false),
        () => end(true),
      )
      .finally(() => clearTimeout(watchdog));
  });

/** A single share, from the moment the share sheet opens until it closes. */
export class ShareSession {
  #isSharing = false;
  /**
   * Value of `alert.config` when a target was tapped. `close` uses it to recognise the dialog that was open
   * under the sheet.
   */
  #dialog: object | undefined;
  readonly #closeSheet: () => void;

  /** Opens the sheet. If `send` rejects, a target can be tapped again. */
  constructor(
    { title, visibleWeixin = true, visibleTimeline = true }: ShareOptions,
    { beforeWeixinFn, beforeTimelineFn }: BeforeShare,
    send: (method: ShareMethod, session: ShareSession) => Promise<unknown>,
  ) {
    const target = (method: ShareMethod, before?: () => unknown) => async () => {
      // Reject, so that this target can be tapped again if the running share fails: `Share` only runs a
      // handler again after it has rejected.
      if (this.#isSharing) throw new Error('A share is under way');
      this.#isSharing = true;
      this.#dialog = rootStore.alert.config;
      try {
        before?.();
        await send(method, this);
      } catch (cause) {
        this.#isSharing = false;
        throw cause;
      }
    };
    this.#closeSheet = Share.ask({
      title,
      weixin: visibleWeixin ? target('shareToSession', beforeWeixinFn) : undefined,
      timeline: visibleTimeline ? target('shareToTimeline', beforeTimelineFn) : undefined,
    });
  }

  /** Closes the sheet and the dialog under it, but not a dialog that has opened since. */
  close() {
    const { alert } = rootStore;
    this.#closeSheet();
    if (alert.config === this.#dialog && alert.config.state) alert.hide();
  }

  /** Closes the sheet once WeChat responds or takes too long. Resolves to true if the share failed. */
  async finish(request: Promise<unknown>): Promise<boolean> {
    const failed = await wasRefused(request);
    this.close();
    return failed;
  }
}
