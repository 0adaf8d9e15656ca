import { guideControllerFn } from 'kovan-intro-logic/controllers';
import { IntroManage } from 'kovan-intro-logic/IntroManage';
import { Base } from 'kovan-state/Base';
import { observable } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    guideInviteBusiness: InviteBusinessGuide;
  }
}

const [played, complete] = ['invitingBusinessIntro', 'invitingBusinessIntroPlayComplete'];

/**
 * The tour for venues that may join the platform. Plays only once, unless it is forced. The screen that
 * starts it and contains its steps is outside this repository.
 */
export class InviteBusinessGuide extends Base {
  @observable accessor playing = false;
  /** Whether the tour may begin. Set by the screen that contains the tour's steps. */
  @observable accessor is_ready = false;
  @observable accessor is_first = true;
  @observable accessor current_index = 0;
  currentIntro: IntroManage | undefined;

  async init() {
    this.is_first = !(await this.rootStore.storage.getBool(complete, false));
  }
  setIsReady(isReady = true) {
    this.is_ready = isReady;
  }

  #savePlayed(isPlayed: boolean) {
    for (const key of [played, complete]) this.rootStore.storage.set(key, isPlayed);
  }

  async onGuideIf({ force = false } = {}) {
    if (this.playing || !(this.is_ready || force)) return;
    this.playing = true;
    const isPlayed = !force && (await this.rootStore.storage.getBool(played, false));
    let isSeen = false;
    const intro = new IntroManage({
      group: 'invite_business',
      showStepNumber: false,
      canStop: true,
      loop: true,
      maskClosable: false,
      contentTouchable: false,
      onProgress: ({ index }) => {
        this.current_index = index;
        isSeen = true;
      },
      controller: (step) =>
        guideControllerFn({
          ...step,
          visibleClose: force,
          finallyClosable: true,
          closeText: '关闭',
          lastHide: false,
          loop: true,
        }),
      onStop: () => {
        if (!force && isSeen) this.#savePlayed(true);
        this.playing = false;
        this.is_first &&= !isSeen;
        this.currentIntro = undefined;
      },
    });
    // Don't start if `closeIntro` has reset `playing` in the meantime.
    if (isPlayed || !intro.stepLength || !this.playing) {
      this.playing = false;
      return;
    }
    this.currentIntro = intro;
    intro.start();
  }

  closeIntro() {
    this.currentIntro?.stop();
    this.playing = false;
  }

  reset() {
    this.playing = this.is_ready = false;
    this.#savePlayed(false);
  }
}
