import { ifSameVenue } from 'kovan-state/scope';
import { dayjs, now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { ignoreFailure } from 'kovan-util/failure';
import { computed, observable, observableRef } from 'mobx';
import { cooperation, investment, residence } from '../agreementCodes';
import { stadiumService, type VenueAgreement } from '../stadiumService';
import { VenueLoading } from './VenueLoading';

interface SignVideos {
  sign_video?: string;
  ai_sign_video?: string;
  ai_check_accept_video?: string;
}

/** The contracts that have to be signed again when they change. */
const contracts = [residence, investment, cooperation];
const daysToResign = 3;

const agreements = 0;
const rules = 1;

const isNew = (row: VenueAgreement) => Number(row.is_new) === 1;
const isContract = (row: VenueAgreement) => contracts.includes(row.agreement_code ?? '');

/** The venue's agreements with the company that runs the platform. */
export class VenueAgreements extends VenueLoading {
  @observableRef accessor agreements: VenueAgreement[] = [];
  @observableRef accessor rules: VenueAgreement[] = [];
  @observableRef accessor resignAgree: VenueAgreement[] = [];
  @observableRef accessor signVideos: SignVideos = {};
  /** Whether the manager has put off signing the changed agreements. */
  @observable accessor ignoreResign = false;
  @observable accessor isResignViewShowed = false;

  @computed get hasNewAgreement(): boolean {
    return !this.is_demo_stadium && this.agreements.some((row) => isNew(row) && !isContract(row));
  }
  /**
   * Whether there is an agreement to accept. This includes the cooperation contract, which is accepted like
   * the others and not signed on video.
   */
  get hasAgreementToConfirm(): boolean {
    return this.hasNewAgreement || (!this.is_demo_stadium && isNew(this.cooperateAgreement));
  }
  get isAgreeing(): boolean {
    return this.loading('agreeToAll');
  }
  @computed get hasNewRules(): boolean {
    return !this.is_demo_stadium && this.rules.some(isNew);
  }
  get isShowResignView(): boolean {
    return !this.rootStore.permission.isTessaro && !this.is_demo_stadium && this.resignAgree.length > 0;
  }
  get resignDayLeft(): number {
    const left = this.resignAgree.map(({ updated_time }) =>
      isZero(updated_time) ? 0 : daysToResign - now().diff(dayjs(updated_time), 'day'),
    );
    return left.length ? Math.max(0, Math.min(...left)) : 0;
  }

  #byCode(code: string) {
    return this.agreements.find(({ agreement_code }) => agreement_code === code);
  }
  @computed get cooperateAgreement(): VenueAgreement {
    return this.#byCode(cooperation) ?? {};
  }
  @computed get investmentAgreement(): VenueAgreement {
    const agreement = this.#byCode(investment);
    return agreement?.agree_time ? agreement : this.cooperateAgreement;
  }
  getTypeByAgree({ agreement_code = '' }: VenueAgreement): number {
    return contracts.indexOf(agreement_code);
  }

  async #fetchAgreements(category: number): Promise<VenueAgreement[]> {
    try {
      return (await ifSameVenue(stadiumService.getAllAgreement(this.info.id, category))).data ?? [];
    } catch (cause) {
      return this.rejectWith(cause);
    }
  }

  async getAllAgreement(): Promise<VenueAgreement[]> {
    const rows = await this.#fetchAgreements(agreements);
    this.agreements = rows;
    this.resignAgree = rows.filter((row) => isNew(row) && isContract(row));
    return rows;
  }

  async getRules(): Promise<VenueAgreement[]> {
    this.rules = await this.#fetchAgreements(rules);
    return this.rules;
  }

  postAgreeAllAgreement(): Promise<unknown> {
    const { id } = this.info;
    return this.sendChange('agreeToAll', {
      // Reload before `isAgreeing` becomes false. Otherwise the manager would be asked to accept the same
      // agreements again.
      send: () =>
        stadiumService
          .postAgreeAllAgreement(id, agreements)
          .finally(() => ignoreFailure(this.getAllAgreement())),
    });
  }

  /**
   * Marks a rule as read. If the request fails, the rule is marked as new again when the list is next loaded.
   */
  markRuleRead({ agreement_code }: VenueAgreement, stadium_id?: number) {
    if (stadium_id === this.info.id)
      this.rules = this.rules.map((row) =>
        row.agreement_code === agreement_code ? { ...row, is_new: 0 } : row,
      );
    ignoreFailure(stadiumService.postAgree({ stadium_id, step: 1, agreement_code }));
  }

  clearAgreements() {
    this.agreements = [];
  }

  /**
   * Whether the user may see the signing videos. Only managers and the marketing account of the company that
   * runs the platform may.
   */
  get #canSeeVideos(): boolean {
    return this.rootStore.auth.is_master || this.rootStore.permission.isTessaro;
  }

  async fetchStadiumVideo(): Promise<void> {
    if (!this.#canSeeVideos) return;
    this.signVideos = (await ifSameVenue(stadiumService.getSignVideos(this.info.id))).data ?? {};
  }

  /** Returns the videos to show with an agreement. */
  buildSignVideo(code = ''): { url: string; title: string }[] {
    const { sign_video, ai_sign_video, ai_check_accept_video } = this.signVideos;
    const signingVideo = (url?: string) => ({ url, title: '签约视频查看' });
    const acceptanceVideo = { url: ai_check_accept_video, title: '验收视频查看' };
    const videos = {
      ai_stadium_sign: [signingVideo(ai_sign_video)],
      [residence]: this.#canSeeVideos ? [signingVideo(sign_video)] : [],
      [investment]: this.#canSeeVideos ? [signingVideo(ai_sign_video), acceptanceVideo] : [],
    }[code];
    return (videos ?? []).filter((video): video is { url: string; title: string } => Boolean(video.url));
  }

  /** Called after another venue has become current. */
  init() {
    this.isResignViewShowed = false;
  }

  resetVenue() {
    this.agreements = [];
    this.rules = [];
    this.resignAgree = [];
    this.signVideos = {};
    this.ignoreResign = false;
    this.init();
  }
}
