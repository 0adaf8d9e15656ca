import type { Navigator } from 'kovan-state/navigator';
import type { RouteName } from 'kovan-state/routes';
import { inScope } from 'kovan-state/scope';
import type { ApiEnvelope } from 'kovan-util/apiResult';
import { observableRef } from 'mobx';
import { type AgreementReadRecord, agreementService } from './agreementService';
import type { AgreementDescriptor } from './table';

interface NavigateOptions {
  /** The route that shows the page. */
  to?: RouteName;
  /** Runs when the page was left. */
  callback?: () => void;
  [more: string]: unknown;
}

/** One agreement: its page, and whether the manager has read it. */
export class Agree {
  readonly defaultName: string;
  readonly defaultId: number;
  readonly defaultTitle: string;
  readonly defaultUrl: string;
  @observableRef accessor info: AgreementReadRecord = {};
  #asked: Promise<void> | undefined;

  constructor({ code, id, title, url }: AgreementDescriptor) {
    this.defaultName = code;
    this.defaultId = id;
    this.defaultTitle = title;
    this.defaultUrl = url;
  }

  get isRead(): boolean {
    return Number(this.info.id) > 0;
  }

  getUrl(_kind?: number): string {
    return this.defaultUrl;
  }

  getTitle(_kind?: number): string {
    return this.defaultTitle;
  }

  getInfo(code?: string) {
    return agreementService.getAgreeInfo(code || this.defaultName);
  }

  getInfoWith(stadium_id = 0, record_id = 0) {
    return agreementService.getAgreeInfoById(this.defaultId, { stadium_id, record_id });
  }

  getInfoWithRecordId(record_id = 0) {
    return this.getInfoWith(0, record_id);
  }

  /** A record that can't be loaded is missing for now: the agreement counts as unread. */
  async #load(
    request: () => Promise<ApiEnvelope<AgreementReadRecord | null>>,
  ): Promise<AgreementReadRecord | undefined> {
    this.resetInfo();
    const record = await inScope(request()).then(
      ({ data }) => data,
      () => undefined,
    );
    if (!record) return undefined;
    this.info = { ...record, agree_time: record.agree_time || record.created_time };
    return this.info;
  }

  fetchInfo(): Promise<void> {
    const load = this.#load(() => this.getInfo()).then(() => {});
    this.#asked = load;
    return load;
  }

  /** Asks only if nobody has. */
  needInfo(): Promise<void> {
    return this.#asked ?? this.fetchInfo();
  }

  fetchInfoBy(venueId = 0, recordId = 0): Promise<AgreementReadRecord | undefined> {
    return this.#load(() => this.getInfoWith(venueId, recordId));
  }

  resetInfo() {
    this.info = {};
    this.#asked = undefined;
  }

  async postReadAtIfUnRead(code?: string): Promise<void> {
    await this.needInfo();
    if (!this.isRead) await this.postReadAt(code);
  }

  async postReadAt(code?: string): Promise<void> {
    await agreementService.postAgreementReadAt(code || this.defaultName);
    await this.fetchInfo();
  }

  async postReadAtIfUnReadBy(venueId = 0, recordId = 0): Promise<void> {
    if (!this.isRead) await this.postReadAtBy(venueId, recordId);
  }

  async postReadAtBy(stadium_id = 0, record_id = 0): Promise<void> {
    await agreementService.postAgreeById({ agree_id: this.defaultId, stadium_id, record_id });
    void this.fetchInfoBy(stadium_id, record_id);
  }

  /** What the page's route and the receipt want to know. */
  getParams(more: Record<string, unknown> = {}) {
    return {
      url: this.getUrl(),
      title: this.getTitle(),
      callback: undefined,
      name: this.defaultName,
      isAgree: true,
      info: this.info,
      ...more,
    };
  }

  navigate(navigation: Navigator, { to = 'Web', ...options }: NavigateOptions = {}) {
    navigation.navigate(to, this.getParams(options));
  }
}
