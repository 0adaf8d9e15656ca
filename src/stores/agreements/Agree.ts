import type { Navigator } from 'kovan-state/navigator';
import type { RouteName } from 'kovan-state/routes';
import { ifSameVenue } from 'kovan-state/scope';
import type { ApiEnvelope } from 'kovan-util/apiResult';
import { observableRef } from 'mobx';
import { type AgreementReadRecord, agreementService } from './agreementService';
import type { AgreementDescriptor } from './table';

interface NavigateOptions {
  /** The route that shows the agreement. */
  to?: RouteName;
  /** Called once the agreement's page has closed. */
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
  #infoRequest: Promise<void> | undefined;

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

  /**
   * Loads the record that shows whether the manager has read the agreement. If that fails, treats the
   * agreement as unread.
   */
  async #load(
    request: () => Promise<ApiEnvelope<AgreementReadRecord | null>>,
  ): Promise<AgreementReadRecord | undefined> {
    this.resetInfo();
    const record = await ifSameVenue(request()).then(
      ({ data }) => data,
      () => undefined,
    );
    if (!record) return undefined;
    this.info = { ...record, agree_time: record.agree_time || record.created_time };
    return this.info;
  }

  fetchInfo(): Promise<void> {
    const load = this.#load(() => this.getInfo()).then(() => {});
    this.#infoRequest = load;
    return load;
  }

  /** Loads `info`, unless it was already requested. */
  ensureInfo(): Promise<void> {
    return this.#infoRequest ?? this.fetchInfo();
  }

  fetchInfoBy(venueId = 0, recordId = 0): Promise<AgreementReadRecord | undefined> {
    return this.#load(() => this.getInfoWith(venueId, recordId));
  }

  resetInfo() {
    this.info = {};
    this.#infoRequest = undefined;
  }

  async postReadAtIfUnRead(code?: string): Promise<void> {
    await this.ensureInfo();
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

  /** Returns the parameters for the agreement's page, including those for the `ReadAt` component. */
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
