import { confirm, isChanging, notice } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import { catchUp, type Saved, saving } from 'kovan-state/catchUp';
import { rootStore } from 'kovan-state/rootStore';
import { inScope, whileHere } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { Failure } from 'kovan-util/failure';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { compareStructural, observable, observableRef, runInAction } from 'mobx';
import { type PhotoCheck, papersService } from '@/stores/venue/papersService';
import { changeVenue } from '../manage/changeVenue';

const fewest = 3;
const most = 5;
const adjusted = '已调整';
const action = 'venue.photos';

const tooMany = '最多只能上传五张场馆内部展示图';
export const underReview = '照片审核中';

interface Pictures {
  logo: string;
  medias: string[];
}

const names = { logo: () => '门面招牌照片：有改动', medias: '内部展示图' };

const rules: Rule<Pictures>[] = [
  { field: 'logo', test: 'required', message: '请上传“场馆门面招牌照片”' },
  { field: 'medias', test: ({ length }) => length >= fewest, message: '请至少上传“三张场馆内部展示图”' },
  { field: 'medias', test: ({ length }) => length <= most, message: tooMany },
];

const isWaiting = (check?: PhotoCheck | null) => String(check?.status) === '0';

function picturesOf(check?: PhotoCheck | null): Pictures {
  if (!check?.media_url?.length) return { logo: '', medias: [] };
  return { logo: check.thumbnails_url || '', medias: check.media_url.filter(Boolean) };
}

/** The photos that players see of the current venue, for one visit of their page. */
export class Photos extends Base {
  /** The facade. */
  @observable accessor logo = '';
  /** The interior. */
  @observableRef accessor medias: string[] = [];
  /** Also by what was taken back: it goes through the review again. */
  @observable accessor isChanged = false;
  @observable private accessor hasNewLogo = false;
  @observable private accessor hasNewMedia = false;
  /** As it was read last. */
  @observableRef private accessor check: PhotoCheck | null | undefined;
  /** What the changes were made over. */
  #saved: Saved<Pictures>;
  readonly #venueId = rootStore.stadium.info.id;

  constructor(check?: PhotoCheck | null) {
    super();
    this.check = check;
    const known = picturesOf(check);
    this.#saved = { known };
    Object.assign(this, known);
  }

  get #pictures(): Pictures {
    return { logo: this.logo, medias: this.medias };
  }

  get #rejected(): PhotoCheck {
    return this.check?.media_url?.length ? this.check : {};
  }

  /** Why the review refused the facade; empty when it didn't. */
  get logo_message() {
    const reason = this.#rejected.thumbnails;
    return reason && this.hasNewLogo ? adjusted : reason;
  }

  get media_message() {
    const reason = this.#rejected.media;
    return reason && this.hasNewMedia ? adjusted : reason;
  }

  /** A review that is under way gives way only to new photos of both kinds. */
  get isUnderReview() {
    return isWaiting(this.check) && !(this.hasNewLogo && this.hasNewMedia && this.medias.length >= fewest);
  }

  /** The first thing that a submit still needs. */
  get missing() {
    return firstFailure(this.#pictures, rules)?.message;
  }

  get isSaving() {
    return isChanging(action);
  }

  setLogo(path: string) {
    this.logo = path;
    this.isChanged = true;
    if (path) this.hasNewLogo = true;
  }

  /** Tells why not. */
  canAddMedia() {
    if (this.medias.length < most) return true;
    this.toast(tooMany);
    return false;
  }

  addMedia(path: string) {
    this.medias = [...this.medias, path];
    this.isChanged = true;
    this.hasNewMedia = true;
  }

  removeMedia(index: number) {
    this.medias = this.medias.filter((_, at) => at !== index);
    this.isChanged = true;
  }

  /** Checks and asks first. Answers whether they were saved. */
  async submit(): Promise<boolean> {
    if (this.isUnderReview) return false;
    const { stadium } = rootStore;
    log({ path: ['管理功能', '经营管理', '进入场馆管理', '设置场馆照片'], postData: this.#pictures });
    if (this.missing) return this.rejectWith(this.missing);
    if (!this.isChanged) {
      notice({ title: '资料需更新后才能提交哦', alertText: '知道了' });
      return false;
    }
    const contentText = stadium.wechatStadiumId
      ? '确定提交?'
      : '提交成功后，将在24小时内审核完成，审核成功后才会在球友端展示';
    await changeVenue(action, {
      before: async () =>
        (await this.#catchUp()) && inScope(confirm({ title: '提示', contentText, confirmText: '提交' })),
      send: () => {
        const answer = papersService.postPhotos(this.#venueId, this.logo, this.medias);
        return saving(this.#saved, this.#pictures, answer);
      },
      after: () => (this.isChanged = false),
      done: '提交成功',
    });
    return true;
  }

  /** Photos that have come under review since don't give way unseen. */
  async #catchUp() {
    const { data: check } = await whileHere(papersService.getPhotoCheck(this.#venueId));
    const form = { ...this.#saved, data: this.#pictures };
    const now = picturesOf(check);
    runInAction(() => {
      this.check = check;
      // A submit whose answer was lost has brought them there.
      if (isWaiting(check) && compareStructural(now, form.data))
        this.isChanged = this.hasNewLogo = this.hasNewMedia = false;
    });
    if (this.isUnderReview) throw new Failure(underReview);
    if (!(await catchUp(form, now, names))) return false;
    this.#saved = form;
    runInAction(() => Object.assign(this, form.data));
    if (this.missing) throw new Failure(this.missing);
    return true;
  }
}
