import { Base } from 'kovan-state/Base';
import { forUser } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { observable } from 'mobx';
import { applyService } from '../apply/applyService';
import { type SignedVideo, savingVideo } from '../upgrade/stadiumAIProject';
import { PROJECT_VIDEO_SIGN_AGREE } from '../upgrade/upgradeItems';
import { type Agreed, stadiumService } from '../venue/stadiumService';
import { leadOn } from './leadOn';
import type { TakenVideo } from './VideoUpload';

declare module 'kovan-state/rootStore' {
  interface Stores {
    videoSignModel: VideoSignModel;
  }
}

/** The code of a signing that is only handed back to whoever has started it. */
const handedBack = 'none';

/** The kinds of a signing that belongs to no agreement of the venue's list. */
const [application, investment, acceptance] = [0, 1, 2];

/** One signing on video, from its start to its save. */
export class VideoSignModel extends Base implements SignedVideo {
  @observable accessor stadiumId = 0;
  @observable accessor type = application;
  /** Of an agreement of the venue's list. */
  @observable accessor code = '';
  /** What the manager reads aloud. */
  @observable accessor speakContent = '';
  /** Paths in the private bucket. */
  @observable accessor url = '';
  @observable accessor thumb = '';
  /** What can be shown: files on the device, or signed addresses. */
  @observable accessor url_full = '';
  @observable accessor thumb_full = '';
  /** Whole seconds. */
  @observable accessor duration = 0;
  /** The video was taken just now and isn't saved yet. */
  @observable accessor isNewVideoSign = false;
  /** 1 once the manager has agreed to the text. */
  @observable accessor isSignAgree = 0;
  afterSaveRoute: SignedVideo['afterSaveRoute'];
  afterSaveCallback: SignedVideo['afterSaveCallback'];

  /** Starts a signing. Whoever starts it then sets what else he knows. */
  init(venueId = 0, type = application) {
    this.stadiumId = venueId;
    this.type = type;
    // Nobody must read out the text of another signing while his own is on its way.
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
    // Only of the current venue it is known.
    const is_resign = Number(stadium.isShowResignView && Number(stadium.info.id) === Number(stadium_id));
    const answer = applyService.getSignVideoContent({ stadium_id, video_type, is_resign });
    const { data } = await whileAsked(() => [this.stadiumId, this.type], answer);
    this.speakContent = data?.content ?? '';
  }

  /** Takes over what was just recorded. */
  setTaken({ url, thumb, duration }: TakenVideo) {
    Object.assign(this, { url: '', thumb: '', url_full: url, thumb_full: thumb, duration });
    this.isNewVideoSign = true;
  }

  /** The consent goes out while the video is taken, and nothing waits for it: it is sent once more with the video. */
  async agree(agreement_code?: string) {
    const { stadiumId: stadium_id } = this;
    const answer = forUser(stadiumService.postAgree({ stadium_id, step: 1, agreement_code }));
    await answer.catch(({ message }) => this.toast(message, 'fail'));
    quietly(this.rootStore.stadium.getAllAgreement());
  }

  /** Hands the stored video to where it belongs. Answers once the servers have it. */
  async saveVideo(stored: TakenVideo): Promise<void> {
    Object.assign(this, stored);
    const { applyController, stadiumAIProject } = this.rootStore;
    const { code, type } = this;
    if (code) {
      if (code !== handedBack || !this.afterSaveRoute) await this.#signAgreement();
      return void leadOn(this);
    }
    if (type === application) return applyController.saveVideo(this);
    if (type === investment) return stadiumAIProject.saveVideo(this, PROJECT_VIDEO_SIGN_AGREE);
    if (type === acceptance) return stadiumAIProject.saveVideo(this);
  }

  #signAgreement() {
    const agreed: Agreed = {
      stadium_id: this.stadiumId,
      step: 2,
      agreement_code: this.code,
      video: this.url,
      video_thumb: this.thumb,
      video_duration: this.duration,
    };
    return this.sendChange('signAgreement', {
      ...savingVideo,
      send: () => stadiumService.postAgree(agreed),
      reload: this.rootStore.stadium.getAllAgreement,
    });
  }
}
