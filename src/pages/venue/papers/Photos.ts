import { confirm, isChanging, notice } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { inScope } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { observable, observableRef } from 'mobx';
import { type PhotoCheck, papersService } from '@/stores/venue/papersService';
import { changeVenue } from '../manage/changeVenue';

const fewest = 3;
const most = 5;
const adjusted = '已调整';
const saving = 'venue.photos';

const rules: Rule<{ logo: string; medias: string[] }>[] = [
  { field: 'logo', test: 'required', message: '请上传“场馆门面招牌照片”' },
  { field: 'medias', test: ({ length }) => length >= fewest, message: '请至少上传“三张场馆内部展示图”' },
];

/** The photos that players see of the current venue, for one visit of their page. */
export class Photos extends Base {
  /** The facade. */
  @observable accessor logo = '';
  /** The interior. */
  @observableRef accessor medias: string[] = [];
  @observable accessor hasDataChanged = false;
  @observable private accessor hasNewLogo = false;
  @observable private accessor hasNewMedia = false;
  readonly #rejected: PhotoCheck = {};
  readonly #wasUnderReview: boolean;
  readonly #venueId = rootStore.stadium.info.id;

  constructor(check?: PhotoCheck | null) {
    super();
    this.#wasUnderReview = String(check?.status) === '0';
    if (!check?.media_url?.length) return;
    this.logo = check.thumbnails_url || '';
    this.medias = check.media_url.filter(Boolean);
    this.#rejected = check;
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
    return this.#wasUnderReview && !(this.hasNewLogo && this.hasNewMedia && this.medias.length >= fewest);
  }

  /** The first thing that a submit still needs. */
  get missing() {
    return firstFailure({ logo: this.logo, medias: this.medias }, rules)?.message;
  }

  get isSaving() {
    return isChanging(saving);
  }

  setLogo(path: string) {
    this.logo = path;
    this.hasDataChanged = true;
    if (path) this.hasNewLogo = true;
  }

  /** Tells why not. */
  canAddMedia() {
    if (this.medias.length < most) return true;
    this.toast('最多只能上传五张场馆内部展示图');
    return false;
  }

  addMedia(path: string) {
    this.medias = [...this.medias, path];
    this.hasDataChanged = true;
    this.hasNewMedia = true;
  }

  removeMedia(index: number) {
    this.medias = this.medias.filter((_, at) => at !== index);
    this.hasDataChanged = true;
  }

  /** Checks and asks first. Answers whether they were saved. */
  async submit(): Promise<boolean> {
    if (this.isUnderReview) return false;
    const { stadium } = rootStore;
    const photos = { logo: this.logo, medias: this.medias };
    log({ path: ['管理功能', '经营管理', '进入场馆管理', '设置场馆照片'], postData: photos });
    if (this.missing) return this.rejectWith(this.missing);
    if (!this.hasDataChanged) {
      notice({ title: '资料需更新后才能提交哦', alertText: '知道了' });
      return false;
    }
    const line = stadium.wechatStadiumId
      ? '确定提交?'
      : '提交成功后，将在24小时内审核完成，审核成功后才会在球友端展示';
    if (!(await inScope(confirm({ title: '提示', contentText: line, confirmText: '提交' })))) return false;

    await changeVenue(saving, {
      send: () => papersService.postPhotos(this.#venueId, photos.logo, photos.medias),
      done: '提交成功',
    });
    return true;
  }
}
