import { Base } from 'kovan-state/Base';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { get, post, typedParams } from 'kovan-util/service';
import { observable } from 'mobx';
import { videoSaveTexts } from '../upgrade/stadiumAIProject';
import { venueParams } from '../venueParams';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumManagerAiSign: StadiumManagerAiSignStore;
  }
}

const service = {
  getSignRecord: get('stadium-manager-sign-record/find-ai', venueParams).returns<object | null>(),
  postSign: post(
    'stadium-manager-sign-record/add-ai',
    typedParams<{ stadium_id: number; face_video: string }>,
  ),
};

/**
 * The manager's consent to the rules for AI venues. They record it on video in the days before their venue
 * becomes an AI venue.
 */
export class StadiumManagerAiSignStore extends Base {
  /** Whether the notice with the rules is open. */
  @observable accessor visible = false;
  @observable accessor agree = false;
  /** Storage path of the uploaded video. */
  @observable accessor face_video = '';

  toggleAgree() {
    this.agree = !this.agree;
  }

  /**
   * Loads the manager's consent to the rules for AI venues, and opens the notice if the servers have none.
   * Does so only during the days in which the consent has to be given. Resolves to true if the consent was
   * loaded.
   */
  fetchAiSignInfo(): Promise<boolean> {
    return this.baseFetch('fetchAiSignInfo', async () => {
      const { info, ai_online_during } = this.rootStore.stadium;
      if (!info.id || !ai_online_during) return false;
      try {
        this.setInfo((await ifSameVenue(service.getSignRecord(info.id))).data);
        return true;
      } catch (cause) {
        // Open the notice only if the servers have rejected the request: a network error doesn't mean that
        // the consent is missing.
        if (isRefusal(cause)) this.visible = true;
        return false;
      }
    });
  }

  /** Saves the consent, but doesn't update `info`: the video screen reloads it on closing. */
  submit(): Promise<unknown> {
    if (!this.agree) return this.rejectWith('请勾选已阅读内容');
    const params = { stadium_id: currentScope().venue, face_video: this.face_video };
    return this.sendChange('submit', { ...videoSaveTexts, send: () => service.postSign(params) });
  }

  resetVenue() {
    this.setInfo();
    Object.assign(this, { visible: false, agree: false, face_video: '' });
  }
}
