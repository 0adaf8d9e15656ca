import type { Rule } from 'kovan-util/validate';
import type { ErrorModel } from './ErrorModel';
import { PageModel } from './PageModel';
import { APPLY_AGREE_PAGE } from './pages';

export interface Agree {
  sign_video_url: string;
  /** In seconds. */
  sign_video_duration: number;
  sign_video_thumb: string;
  /** When the video was saved. */
  sign_video_time?: string | null;
  /** The manager's consent to the agreement for joining the platform. */
  sign_agree: { agree_time?: string } | null;
}

const videoRemovedText = '资料已更改，请重新录制签约视频';

const noVideo = { sign_video_url: '', sign_video_duration: 0, sign_video_thumb: '' };

const videoOf = ({ sign_video_url, sign_video_duration, sign_video_thumb }: Agree) => ({
  sign_video_url: sign_video_url || '',
  sign_video_duration: Number(sign_video_duration) || 0,
  sign_video_thumb: sign_video_thumb || '',
});

const hasAgreed = ({ sign_agree }: Agree) => typeof sign_agree === 'object' && sign_agree !== null;

interface Edits {
  isAgree: boolean;
  video: [ReturnType<typeof videoOf>];
}

/**
 * The signing page of a venue's application form: the agreement for joining the platform, and the video in
 * which the manager signs it.
 */
export class AgreeModel extends PageModel<Agree> {
  override readonly rules: Rule<Agree>[] = [
    { field: 'sign_agree', test: Boolean, message: '请先同意入驻服务协议' },
  ];
  protected override readonly names = { video: () => '签约视频：有改动' };
  readonly #controller;

  constructor(controller: { errorModel: ErrorModel; savePageInBackground(page: number): void }) {
    super(() => ({ ...noVideo, sign_agree: null }));
    this.#controller = controller;
  }

  get isAgree(): boolean {
    return hasAgreed(this.data);
  }

  protected override editsOf(record: Agree): Edits {
    return { isAgree: hasAgreed(record), video: [videoOf(record)] };
  }

  protected override applyEdits({ isAgree, video: [video] }: Edits, now: Agree) {
    const { sign_video_time } = video.sign_video_url === this.data.sign_video_url ? this.data : now;
    const consent = hasAgreed(now) ? now.sign_agree : (this.data.sign_agree ?? {});
    Object.assign(this.data, video, { sign_video_time, sign_agree: isAgree ? consent : null });
  }

  /**
   * Removes the signing video. Called when the venue's name or licence changes, because the manager names both
   * in the video.
   */
  clearVideoSignUrl() {
    if (!this.data.sign_video_url) return;
    Object.assign(this.data, noVideo);
    const { errorModel, savePageInBackground } = this.#controller;
    // Show the reason on the signing page until there is a new video.
    errorModel.data.sign_video ||= videoRemovedText;
    this.toast(videoRemovedText);
    // Saved in the background: the manager is typing and couldn't do anything about a failure.
    savePageInBackground(APPLY_AGREE_PAGE);
  }
}
