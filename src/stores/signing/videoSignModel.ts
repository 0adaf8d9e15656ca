import { Base } from 'kovan-state/Base';
import { ifSameUser } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { observable } from 'mobx';
import { applyService } from '../apply/applyService';
import { type SignedVideo, videoSaveTexts } from '../upgrade/stadiumAIProject';
import { PROJECT_VIDEO_SIGN_AGREE } from '../upgrade/upgradeItems';
import { type AgreeRequest, stadiumService } from '../venue/stadiumService';
import { openAfterSave } from './openAfterSave';
import type { RecordedVideo } from './VideoUpload';

declare module 'kovan-state/rootStore' {
  interface Stores {
    videoSignModel: VideoSignModel;
  }
}

/**
 * Value of `code` for a video that signs no agreement. If `afterSaveRoute` is set, nothing is saved after the
 * upload: only `openAfterSave` is called.
 */
const noAgreement = 'none';

/**
 * What the manager signs on video: the application to join the platform, the investment agreement, or the
 * acceptance of the installation. This determines the text to read aloud and, unless an agreement's `code`
 * is set, where the video is saved.
 */
const [application, investment, acceptance] = [0, 1, 2];

/**
 * State while the manager signs something on video by reading a text aloud: from the start until the video is
 * saved.
 */
export class VideoSignModel extends Base implements SignedVideo {
  @observable accessor stadiumId = 0;
  @observable accessor type = application;
  /** Code of the agreement to sign, if the manager opened it from the venue's list of agreements. */
  @observable accessor code = '';
  /** The text that the manager reads aloud. */
  @observable accessor speakContent = '';
  /** Storage path of the video in the private bucket. `thumb` is the path of its thumbnail. */
  @observable accessor url = '';
  @observable accessor thumb = '';
  /**
   * URL for playing the video: a file on the device or a signed URL. `thumb_full` is the URL of the
   * thumbnail.
   */
  @observable accessor url_full = '';
  @observable accessor thumb_full = '';
  /** In whole seconds. */
  @observable accessor duration = 0;
  /** Whether the video was just recorded and isn't saved yet. */
  @observable accessor isNewVideoSign = false;
  /** 1 once the manager has agreed to the text. */
  @observable accessor isSignAgree = 0;
  afterSaveRoute: SignedVideo['afterSaveRoute'];
  afterSaveCallback: SignedVideo['afterSaveCallback'];

  /**
   * Resets the state before the manager signs something on video. The caller then sets further fields, such
   * as `code` and `afterSaveRoute`.
   */
  init(venueId = 0, type = application) {
    this.stadiumId = venueId;
    this.type = type;
    // Clear the text of the previous signing. Otherwise the manager might read it out while the new one is
    // loading.
    this.speakContent = '';
    this.reset();
  }

  reset() {
    this.code = '';
    this.url = '';
    this.thumb = '';
    this.url_full = '';
    this.thumb_full = '';
    this.duration = 0;
    this.isNewVideoSign = false;
    this.isSignAgree = 0;
    this.afterSaveRoute = undefined;
    this.afterSaveCallback = undefined;
  }

  resetVenue() {
    this.init();
  }

  async fetchSignVideoContent() {
    const { stadiumId: stadium_id, type: video_type } = this;
    const { stadium } = this.rootStore;
    // Whether a contract has to be signed again is only known for the current venue.
    const is_resign = Number(stadium.isShowResignView && Number(stadium.info.id) === Number(stadium_id));
    const request = applyService.getSignVideoContent({ stadium_id, video_type, is_resign });
    const { data } = await ifUnchanged(() => [this.stadiumId, this.type], request);
    this.speakContent = data?.content ?? '';
  }

  /** Replaces the current video with a new recording. */
  setRecorded({ url, thumb, duration }: RecordedVideo) {
    Object.assign(this, { url: '', thumb: '', url_full: url, thumb_full: thumb, duration });
    this.isNewVideoSign = true;
  }

  /**
   * Sends the manager's consent while the video is being recorded. Nothing needs to wait for the response,
   * because the consent is sent again with the video.
   */
  async agree(agreement_code?: string) {
    const { stadiumId: stadium_id } = this;
    const consentRequest = ifSameUser(stadiumService.postAgree({ stadium_id, step: 1, agreement_code }));
    await consentRequest.catch(({ message }) => this.toast(message, 'fail'));
    ignoreFailure(this.rootStore.stadium.getAllAgreement());
  }

  /**
   * Saves an uploaded video with what it signs: an agreement, the venue's application or its upgrade.
   * Resolves once it is saved.
   */
  async saveVideo(stored: RecordedVideo): Promise<void> {
    Object.assign(this, stored);
    const { applyController, stadiumAIProject } = this.rootStore;
    const { code, type } = this;
    if (code) {
      if (code !== noAgreement || !this.afterSaveRoute) await this.#signAgreement();
      return void openAfterSave(this);
    }
    if (type === application) return applyController.saveVideo(this);
    if (type === investment) return stadiumAIProject.saveVideo(this, PROJECT_VIDEO_SIGN_AGREE);
    if (type === acceptance) return stadiumAIProject.saveVideo(this);
  }

  #signAgreement() {
    const params: AgreeRequest = {
      stadium_id: this.stadiumId,
      step: 2,
      agreement_code: this.code,
      video: this.url,
      video_thumb: this.thumb,
      video_duration: this.duration,
    };
    return this.sendChange('signAgreement', {
      ...videoSaveTexts,
      send: () => stadiumService.postAgree(params),
      reload: this.rootStore.stadium.getAllAgreement,
    });
  }
}
