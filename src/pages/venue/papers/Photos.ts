import { confirm, isChanging, notice } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import { catchUp, type SavedRecord, saving } from 'kovan-state/catchUp';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen, ifSameVenue } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { Failure } from 'kovan-util/failure';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { compareStructural, observable, observableRef, runInAction } from 'mobx';
import { type PhotoCheck, papersService } from '@/stores/venue/papersService';
import { saveVenue } from '../manage/saveVenue';

const minPhotos = 3;
const maxPhotos = 5;
const adjusted = '已调整';
const action = 'venue.photos';

const tooManyText = '最多只能上传五张场馆内部展示图';
export const underReviewText = '照片审核中';

interface PhotoPaths {
  logo: string;
  medias: string[];
}

const names = { logo: () => '门面招牌照片：有改动', medias: '内部展示图' };

const rules: Rule<PhotoPaths>[] = [
  { field: 'logo', test: 'required', message: '请上传“场馆门面招牌照片”' },
  { field: 'medias', test: ({ length }) => length >= minPhotos, message: '请至少上传“三张场馆内部展示图”' },
  { field: 'medias', test: ({ length }) => length <= maxPhotos, message: tooManyText },
];

const isPending = (check?: PhotoCheck | null) => String(check?.status) === '0';

function photosOf(check?: PhotoCheck | null): PhotoPaths {
  if (!check?.media_url?.length) return { logo: '', medias: [] };
  return { logo: check.thumbnails_url || '', medias: check.media_url.filter(Boolean) };
}

/** The form for the current venue's photos, which players see. */
export class Photos extends Base {
  /** Storage path of the photo of the facade. */
  @observable accessor logo = '';
  /** Storage paths of the photos of the interior. */
  @observableRef accessor medias: string[] = [];
  /** Stays true even if a change is undone, because the photos go through the review again anyway. */
  @observable accessor isChanged = false;
  @observable private accessor hasNewLogo = false;
  @observable private accessor hasNewMedia = false;
  /** The photo review, as last loaded. */
  @observableRef private accessor check: PhotoCheck | null | undefined;
  /** The photos that the changes are based on. */
  #saved: SavedRecord<PhotoPaths>;
  readonly #venueId = rootStore.stadium.info.id;

  constructor(check?: PhotoCheck | null) {
    super();
    this.check = check;
    const known = photosOf(check);
    this.#saved = { known };
    Object.assign(this, known);
  }

  get #photos(): PhotoPaths {
    return { logo: this.logo, medias: this.medias };
  }

  get #rejection(): PhotoCheck {
    return this.check?.media_url?.length ? this.check : {};
  }

  /**
   * Why the review rejected the photo of the facade, or 已调整 once it has been replaced. Empty if it wasn't
   * rejected.
   */
  get logo_message() {
    const reason = this.#rejection.thumbnails;
    return reason && this.hasNewLogo ? adjusted : reason;
  }

  get media_message() {
    const reason = this.#rejection.media;
    return reason && this.hasNewMedia ? adjusted : reason;
  }

  /**
   * Whether a review blocks the form. Photos under review can only be replaced as a set, with new photos of
   * both the facade and the interior.
   */
  get isUnderReview() {
    return isPending(this.check) && !(this.hasNewLogo && this.hasNewMedia && this.medias.length >= minPhotos);
  }

  /** Message about the first thing that is missing before the photos can be submitted. */
  get missing() {
    return firstFailure(this.#photos, rules)?.message;
  }

  get isSaving() {
    return isChanging(action);
  }

  setLogo(path: string) {
    this.logo = path;
    this.isChanged = true;
    if (path) this.hasNewLogo = true;
  }

  /** Whether another interior photo can be added. Shows a toast if not. */
  canAddMedia() {
    if (this.medias.length < maxPhotos) return true;
    this.toast(tooManyText);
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

  /** Checks the photos, asks for confirmation and submits them. Resolves to true if they were submitted. */
  async submit(): Promise<boolean> {
    if (this.isUnderReview) return false;
    const { stadium } = rootStore;
    log({ path: ['管理功能', '经营管理', '进入场馆管理', '设置场馆照片'], postData: this.#photos });
    if (this.missing) return this.rejectWith(this.missing);
    if (!this.isChanged) {
      notice({ title: '资料需更新后才能提交哦', alertText: '知道了' });
      return false;
    }
    const contentText = stadium.wechatStadiumId
      ? '确定提交?'
      : '提交成功后，将在24小时内审核完成，审核成功后才会在球友端展示';
    await saveVenue(action, {
      before: async () =>
        (await this.#catchUp()) && ifSameVenue(confirm({ title: '提示', contentText, confirmText: '提交' })),
      send: () => {
        const saveRequest = papersService.postPhotos(this.#venueId, this.logo, this.medias);
        return saving(this.#saved, this.#photos, saveRequest);
      },
      onSuccess: () => (this.isChanged = false),
      successText: '提交成功',
    });
    return true;
  }

  /**
   * Merges the photos on the servers into the form. Rejects if a review that has begun meanwhile blocks the
   * form (`isUnderReview`), so that the manager sees the photos under review before replacing them.
   */
  async #catchUp() {
    const { data: check } = await ifSameScreen(papersService.getPhotoCheck(this.#venueId));
    const form = { ...this.#saved, data: this.#photos };
    const now = photosOf(check);
    runInAction(() => {
      this.check = check;
      // Treat the form as unchanged if the servers already have these photos, from a submission whose
      // response was lost.
      if (isPending(check) && compareStructural(now, form.data))
        this.isChanged = this.hasNewLogo = this.hasNewMedia = false;
    });
    if (this.isUnderReview) throw new Failure(underReviewText);
    if (!(await catchUp(form, now, names))) return false;
    this.#saved = form;
    runInAction(() => Object.assign(this, form.data));
    if (this.missing) throw new Failure(this.missing);
    return true;
  }
}
