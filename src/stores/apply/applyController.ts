import { Base } from 'kovan-state/Base';
import type { Navigator } from 'kovan-state/navigator';
import { currentScope, inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { observableRef } from 'mobx';
import { BusinessInfoModel } from '../venue/business/BusinessInfoModel';
import type { GroundEntry } from '../venue/business/types';
import { AgreeModel } from './AgreeModel';
import { applyService, type EnterManageInfo, type Host, type SubmitLog } from './applyService';
import { ErrorModel } from './ErrorModel';
import { PaperChecks } from './PaperChecks';
import { BUSINESS_QUALIFICATION_PAGE } from './pages';
import { QualificationModel } from './QualificationModel';
import { StadiumInfoModel } from './StadiumInfoModel';

declare module 'kovan-state/rootStore' {
  interface Stores {
    applyController: ApplyController;
  }
}

interface Jump {
  /** Counts with `force`; otherwise the page opens on which something was refused. */
  toPage?: number;
  force?: boolean;
  isReplace?: boolean;
  navigation?: Navigator;
  /** Goes to the wizard. */
  [param: string]: unknown;
}

/** One venue's application to the platform. Venue management edits its pages too. */
export class ApplyController extends Base {
  readonly stadiumInfoModel = new StadiumInfoModel();
  readonly businessInfoModel = new BusinessInfoModel();
  readonly qualificationModel = new QualificationModel();
  readonly agreeModel: AgreeModel = new AgreeModel(this);
  readonly errorModel = new ErrorModel(this.qualificationModel);
  readonly paperChecks: PaperChecks = new PaperChecks(this);
  @observableRef accessor submitLog: SubmitLog = {};
  /** Counts the loads: only the last one fills the models. */
  #turn = 0;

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
  }

  resetVenue() {
    this.reset();
  }

  resetUser() {
    this.submitLog = {};
  }

  getStadiumId(): number {
    return this.stadiumInfoModel.data.stadium_id || 0;
  }

  /** Whether the loaded application is that venue's: it may be one that is still applying. */
  holds(venueId?: number): boolean {
    return Boolean(venueId) && Number(this.getStadiumId()) === Number(venueId);
  }

  async getStadiumInfo(asked: { stadium_id?: number; init?: number; is_create?: number } = {}) {
    this.#turn++;
    const question = () => [currentScope(), this.#turn];
    const { data } = await whileAsked(question, applyService.getStadiumInfo(asked));
    this.loadData(data);
    return data;
  }

  /** Answers the grounds as they were saved, each with its id. */
  postAddStadiumGround(host: Host = 'stadium-enter-manage'): Promise<GroundEntry[]> {
    const { stadium } = this.rootStore;
    return this.fetchWith('ApplyController.postAddStadiumGround', async () => {
      const { data } = await inScope(
        applyService.postAddStadiumGround(host)({
          stadium_id: this.getStadiumId(),
          grounds: JSON.stringify(this.businessInfoModel.data.grounds ?? []),
          is_online: stadium.wechatStadiumId ? 1 : 0,
        }),
      );
      const saved = data ?? [];
      if (this.holds(stadium.info.id)) this.#showGrounds(saved);
      return saved;
    });
  }

  /** The screens of the current venue count and name its grounds too. */
  #showGrounds({ length }: GroundEntry[]) {
    const { stadium, ground, homeRefresh } = this.rootStore;
    quietly(ground.fetchList());
    if (length === Number(stadium.info.ground_count)) return;
    stadium.updateAttr({ ground_count: length });
    homeRefresh.forceRefreshAll();
  }

  async postAddStadiumBusiness(host: Host = 'stadium-enter-manage', is_online = 0) {
    const form = { ...this.businessInfoModel.toForm(), stadium_id: this.getStadiumId(), is_online };
    return (await applyService.postAddStadiumBusiness(host)(form)).data;
  }

  async postAddStadiumSignAgree() {
    const { sign_video_url, sign_video_duration, sign_video_thumb } = this.agreeModel.data;
    const { data } = await applyService.postAddStadiumSignAgree({
      stadium_id: this.getStadiumId(),
      sign_agree: this.agreeModel.isAgree ? 1 : 0,
      sign_video_url,
      sign_video_duration: sign_video_duration || '',
      sign_video_thumb,
      step: sign_video_url ? 1 : 0,
    });
    return data;
  }

  async getSearchAudit() {
    return (await applyService.getSearchAudit()).data;
  }

  async getStadiumSubmitLog(venueId?: number) {
    const id = venueId || this.getStadiumId();
    if (!id) return this.reject('无场馆id');
    const { data } = await inScope(applyService.getStadiumSubmitLog(id));
    this.submitLog = data ?? {};
    return data;
  }

  /** Opens the wizard of the application that is loaded. */
  jumpToPage({ toPage = BUSINESS_QUALIFICATION_PAGE, force, isReplace, navigation, ...more }: Jump = {}) {
    const { nav } = this.rootStore;
    const params = { selectedPage: force ? toPage : this.errorModel.getMenuPage(), ...more };
    if (!isReplace) nav.navigate('ApplyIndexPage', params);
    else if (nav.exists('ApplyIndexPage')) (navigation?.replace ?? nav.replace)('ApplyIndexPage', params);
  }
}
