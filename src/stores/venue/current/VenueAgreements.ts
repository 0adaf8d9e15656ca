import { inScope } from 'kovan-state/scope';
import { dayjs, now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { quietly } from 'kovan-util/failure';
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

/** What the venue has agreed with the platform. */
export class VenueAgreements extends VenueLoading {
  @observableRef accessor agreements: VenueAgreement[] = [];
  @observableRef accessor rules: VenueAgreement[] = [];
  @observableRef accessor resignAgree: VenueAgreement[] = [];
  @observableRef accessor signVideos: SignVideos = {};
  /** The manager has put signing off for now. */
  @observable accessor ignoreResign = false;
  @observable accessor isResignViewShowed = false;

  @computed get hasNewAgreement(): boolean {
    return !this.is_demo_stadium && this.agreements.some((row) => isNew(row) && !isContract(row));
  }
  /** The contract on cooperation has no video: it is signed again with the same answer as the others. */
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
    const own = this.#byCode(investment);
    return own?.agree_time ? own : this.cooperateAgreement;
  }
  getTypeByAgree({ agreement_code = '' }: VenueAgreement): number {
    return contracts.indexOf(agreement_code);
  }

  async #fetchAgreements(category: number): Promise<VenueAgreement[]> {
    try {
      return (await inScope(stadiumService.getAllAgreement(this.info.id, category))).data ?? [];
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
      // Read within the run: until then what was just signed would be asked for again.
      send: () =>
        stadiumService.postAgreeAllAgreement(id, agreements).finally(() => quietly(this.getAllAgreement())),
    });
  }

  /** When the server doesn't hear of it, the rule is new again with the next list. */
  markRuleRead({ agreement_code }: VenueAgreement, stadium_id?: number) {
    if (stadium_id === this.info.id)
      this.rules = this.rules.map((row) =>
        row.agreement_code === agreement_code ? { ...row, is_new: 0 } : row,
      );
    quietly(stadiumService.postAgree({ stadium_id, step: 1, agreement_code }));
  }

  clearAgreements() {
    this.agreements = [];
  }

  /** The videos of the signing are for the manager and the platform's marketing only. */
  get #seesVideos(): boolean {
    return this.rootStore.auth.is_master || this.rootStore.permission.isTessaro;
  }

  async fetchStadiumVideo(): Promise<void> {
    if (!this.#seesVideos) return;
    this.signVideos = (await inScope(stadiumService.getSignVideos(this.info.id))).data ?? {};
  }

  /** The videos that stand beside an agreement. */
  buildSignVideo(code = ''): { url: string; title: string }[] {
    const { sign_video, ai_sign_video, ai_check_accept_video } = this.signVideos;
    const signed = (url?: string) => ({ url, title: '签约视频查看' });
    const accepted = { url: ai_check_accept_video, title: '验收视频查看' };
    const offered = {
      ai_stadium_sign: [signed(ai_sign_video)],
      [residence]: this.#seesVideos ? [signed(sign_video)] : [],
      [investment]: this.#seesVideos ? [signed(ai_sign_video), accepted] : [],
    }[code];
    return (offered ?? []).filter((video): video is { url: string; title: string } => Boolean(video.url));
  }

  /** Another venue has become current. */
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
