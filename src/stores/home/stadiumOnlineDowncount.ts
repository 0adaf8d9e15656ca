import { Share } from 'kovan-component/share/share';
import { Base } from 'kovan-state/Base';
import { safeStorage } from 'kovan-state/userVenueStorage';
import { delay } from 'kovan-util/tools';
import { wechatShare } from 'kovan-util/wechatShare';
import { observable } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumOnlineDowncount: StadiumOnlineDowncountStore;
  }
}

/** Data of a message that counts down the days until the venue goes online as an AI venue. */
export interface CountdownExtra {
  /** Storage path of the picture in the common bucket. */
  url: string;
  rest_days: number;
}

type ShareKind = 'shareToSession' | 'shareToTimeline';

const unseenDays = () => [0, 1, 2, 3, 4, 5].map((day) => ({ day, is_scan: false }));

/** Shows the picture with the number of days until the venue goes online as an AI venue. */
export class StadiumOnlineDowncountStore extends Base {
  @observable accessor url = '';
  @observable accessor day = 0;
  @observable accessor visible = false;
  /** Whether the manager has seen the picture, for each number of remaining days from 0 to 5. */
  canVisibleList = unseenDays();

  get key(): string {
    return this.getKey('aionlinedowncount');
  }

  /**
   * Shows a picture that arrived in a push message, unless the manager has already seen the one for this
   * number of remaining days. Rejects if the venue doesn't take online orders or is already an AI venue.
   */
  checkIsOnlineByPush(extra: CountdownExtra): Promise<void> {
    const { stadium } = this.rootStore;
    if (!stadium.is_online) return this.reject('未上线');
    if (stadium.is_ai) return this.reject('已经上线');
    this.#take(extra);
    this.visible = !this.canVisibleList.some(({ day, is_scan }) => day === this.day && is_scan);
    return this.resolve();
  }

  openByMessage(extra: CountdownExtra) {
    this.#take(extra);
    this.visible = true;
  }

  #take({ url, rest_days }: CountdownExtra) {
    this.url = this.rootStore.file.commonUrl(url);
    this.day = Number(rest_days);
  }

  close() {
    this.visible = false;
    this.save();
  }

  save() {
    for (const entry of this.canVisibleList) if (entry.day === this.day) entry.is_scan = true;
    safeStorage.set(this.key, this.canVisibleList);
  }

  shareTo() {
    const to = (kind: ShareKind) => () => this.share(kind).then(closeSheet);
    const closeSheet = Share.ask({ weixin: to('shareToSession'), timeline: to('shareToTimeline') });
  }

  /**
   * Shares the picture. WeChat may never respond, so after ten seconds the picture is assumed to have been
   * shared.
   */
  async share(kind: ShareKind = 'shareToSession') {
    try {
      await Promise.race([wechatShare.setImageUrl(this.url, 'imageUrl')[kind](), delay(10_000)]);
      this.visible = false;
    } catch {
      // Keep the picture open, so that the manager can try again.
    }
    this.toastClose();
  }

  resetVenue() {
    this.visible = false;
  }
  resetUser() {
    this.canVisibleList = unseenDays();
  }
}
