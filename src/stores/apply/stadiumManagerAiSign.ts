import { Base } from 'kovan-state/Base';
import { currentScope, inScope } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { fields, get, post } from 'kovan-util/service';
import { observable } from 'mobx';
import { ofVenue } from '../ofVenue';
import { savingVideo } from '../upgrade/stadiumAIProject';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumManagerAiSign: StadiumManagerAiSignStore;
  }
}

const service = {
  getSignRecord: get('stadium-manager-sign-record/find-ai', ofVenue).gives<object | null>(),
  postSign: post('stadium-manager-sign-record/add-ai', fields<{ stadium_id: number; face_video: string }>),
};

/** The rules of an AI venue, which its manager confirms on video in the days before it opens as one. */
export class StadiumManagerAiSignStore extends Base {
  /** The notice with the rules shows. */
  @observable accessor visible = false;
  @observable accessor agree = false;
  /** Where the uploaded video lies. */
  @observable accessor face_video = '';

  toggleAgree() {
    this.agree = !this.agree;
  }

  /** Answers whether the venue's signing is known. Where it is due and missing, the notice opens. */
  fetchAiSignInfo(): Promise<boolean> {
    return this.baseFetch('fetchAiSignInfo', async () => {
      const { info, ai_online_during } = this.rootStore.stadium;
      if (!info.id || !ai_online_during) return false;
      try {
        this.setInfo((await inScope(service.getSignRecord(info.id))).data);
        return true;
      } catch (cause) {
        // A lost network doesn't say that nobody has signed.
        if (isRefusal(cause)) this.visible = true;
        return false;
      }
    });
  }

  /** Whoever leaves the video reads anew what came of it. */
  submit(): Promise<unknown> {
    if (!this.agree) return this.rejectWith('请勾选已阅读内容');
    const sent = { stadium_id: currentScope().venue, face_video: this.face_video };
    return this.sendChange('submit', { ...savingVideo, send: () => service.postSign(sent) });
  }

  resetVenue() {
    this.setInfo();
    Object.assign(this, { visible: false, agree: false, face_video: '' });
  }
}
