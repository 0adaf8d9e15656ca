import { isListed } from 'kovan-stadium/venue/complete';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { Base } from 'kovan-state/Base';
import { ifSameVenue } from 'kovan-state/scope';
import { nullIfRefused } from 'kovan-util/apiResult';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { observable, toJS } from 'mobx';
import { BusinessInfoModel } from '../venue/business/BusinessInfoModel';
import type { GroundEntry } from '../venue/business/types';
import { stadiumService } from '../venue/stadiumService';
import { AgreeModel } from './AgreeModel';
import { applyService, type EnterManageInfo, type SaveTarget } from './applyService';
import { ErrorModel } from './ErrorModel';
import type { PageModel } from './PageModel';
import { PaperChecks } from './PaperChecks';
import { BUSINESS_INFO_PAGE, isRead, STADIUM_INFO_PAGE } from './pages';
import { QualificationModel } from './QualificationModel';
import { type StadiumInfo, StadiumInfoModel } from './StadiumInfoModel';

/** The pages of a venue's application form as they are on this device, and the requests that save them. */
export abstract class ApplicationPages extends Base {
  readonly stadiumInfoModel = new StadiumInfoModel();
  readonly businessInfoModel = new BusinessInfoModel();
  readonly qualificationModel = new QualificationModel();
  readonly agreeModel: AgreeModel = new AgreeModel(this);
  readonly errorModel = new ErrorModel(this.qualificationModel);
  readonly paperChecks: PaperChecks = new PaperChecks(this);
  /**
   * Whether the manager couldn't sign, submit or publish because something in the application form was
   * missing or rejected. From then on, each page is checked before the next one opens.
   */
  @observable accessor needValidDataByStep = false;
  /**
   * Id of the venue that this app has published, or may have published if the response was lost. The loaded
   * venue records don't show this yet.
   */
  protected publishedVenueId = 0;

  abstract savePageInBackground(page: number): void;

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

  /**
   * Whether the loaded application form belongs to the given venue, which may still be applying to join the
   * platform.
   */
  isForVenue(venueId?: number): boolean {
    return Boolean(venueId) && Number(this.getStadiumId()) === Number(venueId);
  }

  /**
   * Records of the venue to which the loaded application form belongs, if the venue has been published.
   * Otherwise empty.
   */
  get #listedVenues(): VenueRecord[] {
    const { info, list } = this.rootStore.stadium;
    return [info, ...list.data].filter((venue) => this.isForVenue(venue.id) && isListed(venue));
  }

  /**
   * 1 if the venue has been published and can be booked only through WeChat, otherwise 0. Sent when the venue
   * page or the courts are saved, so that the save doesn't change the value on the servers.
   */
  get #is_online(): number {
    return Number(this.#listedVenues.some(({ is_wechat_stadium }) => Number(is_wechat_stadium) === 1));
  }

  /** Whether players can see the page's data. If so, an incomplete page must not be saved. */
  isPublic(page: number): boolean {
    return isRead(page) && (this.#listedVenues.length > 0 || this.isForVenue(this.publishedVenueId));
  }

  /** Throws if the page is incomplete and players would see that. */
  #throwIfIncomplete(page: number) {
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

  /**
   * Loads the venue's current courts: those in its application or, if there are none, those of the venue
   * itself.
   *
   * The servers may refuse the list of a venue that hasn't been published: it has no courts yet. If they
   * refuse that of a published venue, rejects: an empty list would let the next save replace all its courts.
   */
  async getGrounds(): Promise<GroundEntry[]> {
    const stadium_id = this.getStadiumId();
    const { data } = await ifSameVenue(applyService.getStadiumInfo({ stadium_id }));
    const { grounds } = data?.business ?? {};
    if (grounds?.length) return grounds;
    const request = ifSameVenue(stadiumService.getStadiumGroundList(stadium_id));
    const response = await (this.#listedVenues.length ? request : nullIfRefused(request));
    return response.data ?? [];
  }

  async postAddStadiumInfo(other: Partial<StadiumInfo> = {}) {
    this.#throwIfIncomplete(STADIUM_INFO_PAGE);
    const { data: fields } = this.stadiumInfoModel;
    const form = { ...toJS(fields), stadium_id: this.getStadiumId(), is_online: this.#is_online, ...other };
    const { data } = await this.stadiumInfoModel.save(() => applyService.postAddStadiumInfo(form), other);
    return data;
  }

  /** Replaces the venue's courts. Resolves to the saved ones, each with its id. */
  postAddStadiumGround(
    grounds: GroundEntry[],
    host: SaveTarget = 'stadium-enter-manage',
  ): Promise<GroundEntry[]> {
    return this.fetchWith('ApplyController.postAddStadiumGround', async () => {
      const { data } = await ifSameVenue(
        applyService.postAddStadiumGround(host)({
          stadium_id: this.getStadiumId(),
          grounds: JSON.stringify(grounds),
          is_online: this.#is_online,
        }),
      );
      return data ?? [];
    });
  }

  /**
   * Refreshes the screens of the current venue that show its courts. Call it after saving the courts, even if
   * that failed.
   */
  async showGrounds() {
    const { stadium, ground, homeRefresh } = this.rootStore;
    if (!this.isForVenue(stadium.info.id)) return;
    ignoreFailure(ground.fetchList());
    // Count the courts in the application: while a venue is applying, they may exist nowhere else.
    const { length } = await this.getGrounds();
    if (length === Number(stadium.info.ground_count)) return;
    stadium.updateAttr({ ground_count: length });
    homeRefresh.forceRefreshAll();
  }

  async postAddStadiumBusiness(host: SaveTarget = 'stadium-enter-manage', is_online = 0) {
    this.#throwIfIncomplete(BUSINESS_INFO_PAGE);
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
