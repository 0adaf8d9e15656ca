import { isListed } from 'kovan-stadium/venue/complete';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { Base } from 'kovan-state/Base';
import { inScope } from 'kovan-state/scope';
import { unlessRefused } from 'kovan-util/apiResult';
import { Failure, quietly } from 'kovan-util/failure';
import { observable, toJS } from 'mobx';
import { BusinessInfoModel } from '../venue/business/BusinessInfoModel';
import type { GroundEntry } from '../venue/business/types';
import { stadiumService } from '../venue/stadiumService';
import { AgreeModel } from './AgreeModel';
import { applyService, type EnterManageInfo, type Host } from './applyService';
import { ErrorModel } from './ErrorModel';
import type { PageModel } from './PageModel';
import { PaperChecks } from './PaperChecks';
import { BUSINESS_INFO_PAGE, isRead, STADIUM_INFO_PAGE } from './pages';
import { QualificationModel } from './QualificationModel';
import { type StadiumInfo, StadiumInfoModel } from './StadiumInfoModel';

/** None of a venue that the servers don't list yet. */
async function groundsOf(venueId: number): Promise<GroundEntry[]> {
  const { data } = await unlessRefused(inScope(stadiumService.getStadiumGroundList(venueId)));
  return data ?? [];
}

/** The pages of one venue's application, as they are here, and the requests that they are saved by. */
export abstract class ApplicationPages extends Base {
  readonly stadiumInfoModel = new StadiumInfoModel();
  readonly businessInfoModel = new BusinessInfoModel();
  readonly qualificationModel = new QualificationModel();
  readonly agreeModel: AgreeModel = new AgreeModel(this);
  readonly errorModel = new ErrorModel(this.qualificationModel);
  readonly paperChecks: PaperChecks = new PaperChecks(this);
  /** The application was refused once: from then on each page is checked before the next one shows. */
  @observable accessor needValidDataByStep = false;
  /** The venue that was published here, or may have been: the list of venues doesn't know it yet. */
  protected published = 0;

  /** Saves a page by itself. */
  abstract keepPage(page: number): void;

  loadData(record?: EnterManageInfo | null) {
    if (!record) return;
    const { stadium, business, qualification, agree, verified } = record;
    this.reset();
    if (stadium) this.stadiumInfoModel.setData(stadium);
    if (business) this.businessInfoModel.setData(business);
    if (qualification) this.qualificationModel.setData(qualification);
    if (agree) this.agreeModel.setData(agree);
    if (verified) this.errorModel.setData(verified);
  }

  reset() {
    this.stadiumInfoModel.reset();
    this.businessInfoModel.reset();
    this.qualificationModel.reset();
    this.agreeModel.reset();
    this.errorModel.reset();
    this.needValidDataByStep = false;
  }

  getStadiumId(): number {
    return this.stadiumInfoModel.data.stadium_id || 0;
  }

  /** Whether the loaded application is that venue's: it may be one that is still applying. */
  holds(venueId?: number): boolean {
    return Boolean(venueId) && Number(this.getStadiumId()) === Number(venueId);
  }

  /** The records of its venue in which players find it. */
  get #listed(): VenueRecord[] {
    const { info, list } = this.rootStore.stadium;
    return [info, ...list.data].filter((venue) => this.holds(venue.id) && isListed(venue));
  }

  /** What a save says again: whether players find the venue, and book through WeChat only. */
  get #is_online(): number {
    return Number(this.#listed.some(({ is_wechat_stadium }) => Number(is_wechat_stadium) === 1));
  }

  /** Players read that page: from complete it may only become complete again. */
  isPublic(page: number): boolean {
    return isRead(page) && (this.#listed.length > 0 || this.holds(this.published));
  }

  /** What is half done stays here. */
  #mustBeFit(page: number) {
    const fault = this.isPublic(page) && this.modelOf(page).fault;
    if (fault) throw new Failure(fault);
  }

  /** Whether the page has to be complete before the next one shows. */
  isChecked(page: number): boolean {
    return this.needValidDataByStep || this.isPublic(page);
  }

  modelOf(page: number): PageModel<any> {
    const { stadiumInfoModel, businessInfoModel, qualificationModel, agreeModel } = this;
    return [stadiumInfoModel, businessInfoModel, qualificationModel, agreeModel][page - 1]!;
  }

  /** The venue's grounds as they are by now. A record may come without them. */
  async getGrounds(): Promise<GroundEntry[]> {
    const stadium_id = this.getStadiumId();
    const { data } = await inScope(applyService.getStadiumInfo({ stadium_id }));
    const { grounds } = data?.business ?? {};
    return grounds?.length ? grounds : groundsOf(stadium_id);
  }

  async postAddStadiumInfo(other: Partial<StadiumInfo> = {}) {
    this.#mustBeFit(STADIUM_INFO_PAGE);
    const { data: fields } = this.stadiumInfoModel;
    const form = { ...toJS(fields), stadium_id: this.getStadiumId(), is_online: this.#is_online, ...other };
    const { data } = await this.stadiumInfoModel.save(() => applyService.postAddStadiumInfo(form), other);
    return data;
  }

  /** The list replaces the venue's grounds. Answers them as they were saved, each with its id. */
  postAddStadiumGround(grounds: GroundEntry[], host: Host = 'stadium-enter-manage'): Promise<GroundEntry[]> {
    return this.fetchWith('ApplyController.postAddStadiumGround', async () => {
      const { data } = await inScope(
        applyService.postAddStadiumGround(host)({
          stadium_id: this.getStadiumId(),
          grounds: JSON.stringify(grounds),
          is_online: this.#is_online,
        }),
      );
      return data ?? [];
    });
  }

  /** After a save of the grounds, whatever came of it: the screens of the current venue count and name them too. */
  async showGrounds() {
    const { stadium, ground, homeRefresh } = this.rootStore;
    if (!this.holds(stadium.info.id)) return;
    quietly(ground.fetchList());
    // Of a venue that still applies only its application may know them.
    const { length } = await this.getGrounds();
    if (length === Number(stadium.info.ground_count)) return;
    stadium.updateAttr({ ground_count: length });
    homeRefresh.forceRefreshAll();
  }

  async postAddStadiumBusiness(host: Host = 'stadium-enter-manage', is_online = 0) {
    this.#mustBeFit(BUSINESS_INFO_PAGE);
    const hasMinutes = host === 'stadium-enter-manage';
    const form = { ...this.businessInfoModel.toForm(hasMinutes), stadium_id: this.getStadiumId(), is_online };
    const { data } = await this.businessInfoModel.save(() => applyService.postAddStadiumBusiness(host)(form));
    return data;
  }

  async postAddStadiumQualification() {
    const { attachments: _, ...papers } = toJS(this.qualificationModel.data);
    const form = { ...papers, stadium_id: this.getStadiumId() };
    const { data } = await this.qualificationModel.save(() => applyService.postAddStadiumQualification(form));
    return data;
  }

  async postAddStadiumSignAgree() {
    const { sign_video_url, sign_video_duration, sign_video_thumb } = this.agreeModel.data;
    const form = {
      stadium_id: this.getStadiumId(),
      sign_agree: this.agreeModel.isAgree ? 1 : 0,
      sign_video_url,
      sign_video_duration: sign_video_duration || '',
      sign_video_thumb,
      step: sign_video_url ? 1 : 0,
    };
    const { data } = await this.agreeModel.save(() => applyService.postAddStadiumSignAgree(form));
    return data;
  }
}
