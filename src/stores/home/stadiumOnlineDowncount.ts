import { Share } from 'kovan-component/share/share';
import { Base } from 'kovan-state/Base';
import { kept } from 'kovan-state/userVenueStorage';
import { delay } from 'kovan-util/tools';
import { wechatShare } from 'kovan-util/wechatShare';
import { observable } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumOnlineDowncount: StadiumOnlineDowncountStore;
  }
}

/** What a countdown message carries. */
export interface CountdownExtra {
  /** The picture's path in the common bucket. */
  url: string;
  rest_days: number;
}

type ShareKind = 'shareToSession' | 'shareToTimeline';

const unseenDays = () => [0, 1, 2, 3, 4, 5].map((day) => ({ day, is_scan: false }));

/** The picture that tells how many days are left until the venue goes online as an AI venue. */
export class StadiumOnlineDowncountStore extends Base {
  @observable accessor url = '';
  @observable accessor day = 0;
  @observable accessor visible = false;
  /** Which of the last days the manager has seen a picture of. */
  canVisibleList = unseenDays();

  get key(): string {
    return this.getKey('aionlinedowncount');
  }

  /** A picture that comes by itself shows once for each day, and only while the venue still waits. */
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
    kept.set(this.key, this.canVisibleList);
  }

  shareTo() {
    const to = (kind: ShareKind) => () => this.share(kind).then(closeSheet);
    const closeSheet = Share.ask({ weixin: to('shareToSession'), timeline: to('shareToTimeline') });
  }

  /** WeChat may never answer; after ten seconds the picture counts as shared. */
  async share(kind: ShareKind = 'shareToSession') {
    try {
      await Promise.race([wechatShare.setImageUrl(this.url, 'imageUrl')[kind](), delay(10_000)]);
      this.visible = false;
    } catch {
      // The picture stays for another try.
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
