import { device } from 'kovan-platform/device';
import { eventBus } from 'kovan-util/eventBus';
import { get } from 'kovan-util/service';
import { settings } from 'kovan-util/settings';
import { observable, observableRef } from 'mobx';
import { Base } from '../Base';
import { currentScope, forUser, inScope } from '../scope';

declare module '../rootStore' {
  interface Stores {
    config: ConfigStore;
  }
}

const service = {
  getByCode: get('config/by-code', (code: string) => ({ code, client_type: 2 })).gives<{
    phone?: string;
  } | null>(),
  getSettings: get('config/settings').gives<{ club_lead_time?: number | string } | null>(),
  getModules: get('appmodules/available-list').gives<Module[] | null>(),
  getBanners: get('banner/show', (stadium_id: number, zone_id: number) => ({ stadium_id, zone_id })).gives<
    Banner[] | null
  >(),
  getServiceBlock: get('banner/maintenance', (stadium_id: number) => ({
    stadium_id,
  })).gives<ServiceBlock | null>(),
  getAgreement: get('agreement-record/info', (code: string) => ({ agreement_code: code })).gives<{
    id?: number;
    agree_time?: string;
    created_time?: string;
  } | null>(),
};

interface Module {
  module_key: string;
  status: unknown;
}

interface Banner {
  /** 0 a picture, whose address is `content`; 1 a text. */
  banner_type?: number | string;
  banner_name?: string;
  content?: string;
  destination_url?: string;
  click_url?: string;
}

interface ServiceBlock {
  title?: string;
  content?: string;
}

export interface HomeDialog {
  /** The event that opens it. */
  name: string;
  [more: string]: unknown;
}

const defaultLeadMinutes = 480;

/** A banner as the home dialog that shows it; other kinds are not shown here. */
function dialogOf(banner: Banner): HomeDialog | undefined {
  const { banner_type, banner_name, content, destination_url, click_url } = banner;
  if (!content) return undefined;
  const shared = { visible: true, title: banner_name, url: destination_url, click_url };
  if (Number(banner_type) === 0) return { name: 'HomeImageAd', ...shared, imgUrl: content };
  if (Number(banner_type) === 1) return { name: 'HomeTextAd', ...shared, content };
  return undefined;
}

/** What the servers switch on and off, and the notices of the home screen. */
export class ConfigStore extends Base {
  @observable accessor buildType = '';
  readonly customerServicePhone = settings.customerServicePhone;
  @observable accessor businessServicePhone = settings.businessServicePhone;
  @observableRef accessor modules: Module[] = [];
  @observableRef accessor agreements: Record<string, any>[] = [];
  @observableRef accessor serviceBlock: ServiceBlock = {};
  @observableRef accessor adSetting: Banner[] = [];
  @observable accessor isShowPushCloseTipView = false;
  /** How long before its start a club's activity must be made. */
  @observable accessor advanceMinutes = defaultLeadMinutes;
  homeDialogs: HomeDialog[] = [];

  async loadBuildType() {
    this.buildType = await device.buildType().catch(() => '');
  }

  /** Also while the servers have named none. */
  get servicePhone() {
    return this.businessServicePhone || settings.businessServicePhone;
  }

  /** `guarded`: once at a time and with its failures shown. A tap gives its `whileHere`. */
  fetchBusinessServicePhone(guarded = false, wait = forUser): Promise<string> {
    if (!guarded) return this.#businessPhone();
    return this.fetchWith('fetchBusinessServicePhone', () =>
      wait(this.#businessPhone()).catch((cause) => this.rejectWith(cause)),
    );
  }

  async #businessPhone(): Promise<string> {
    this.businessServicePhone = '';
    const { data } = await service.getByCode('business_phone');
    if (!data?.phone) return this.reject('暂无联系电话');
    this.businessServicePhone = data.phone;
    return data.phone;
  }

  async fetchConfigSetting() {
    const { data } = await service.getSettings();
    this.advanceMinutes = Number(data?.club_lead_time) || defaultLeadMinutes;
  }

  async fetchModules() {
    this.modules = (await inScope(service.getModules())).data ?? [];
  }

  /** What the server doesn't mention is available. */
  isModuleAvailable(key: string): boolean {
    const entry = this.modules.find(({ module_key }) => module_key === key);
    return entry ? Boolean(Number(entry.status)) : true;
  }

  get isPlayerImportEnable() {
    return this.isModuleAvailable('vip_card_operate');
  }

  checkManualMarketWithToast(text = '你还不是高级用户，无法使用'): boolean {
    const available = this.isModuleAvailable('manual_market');
    if (!available) this.toast(text);
    return available;
  }

  /** Which of these agreements the manager has read. */
  async fetchAgreements(codes: string[]) {
    const answers = await Promise.all(
      codes.map((code) =>
        inScope(service.getAgreement(code)).then(
          ({ data }) => ({
            ...data,
            code,
            read_time: data && Number(data.id) > 0 ? data.agree_time || data.created_time : '',
          }),
          () => undefined,
        ),
      ),
    );
    this.agreements = answers.filter((entry) => entry !== undefined);
  }

  getAgreeParamByCode(code: string): Record<string, any> {
    const info = this.agreements.find((entry) => entry.code === code);
    if (!info) return {};
    const copy = { ...info };
    return { ...copy, agree_time: info.read_time, name: code, isAgree: Boolean(info.read_time), info: copy };
  }

  /** Whether the platform has closed its service for that venue; empty when it hasn't. Never fails. */
  async fetchServiceBlock(venueId = currentScope().venue): Promise<ServiceBlock> {
    this.serviceBlock = await service.getServiceBlock(venueId).then(
      ({ data }) => data ?? {},
      () => ({}),
    );
    return this.serviceBlock;
  }

  /** Queues the banners of a zone (2: home) as dialogs. Never fails. */
  async checkAdViewShow(zone: number, venueId = 0, callback?: (venueId: number, banner: object) => void) {
    try {
      this.adSetting = (await inScope(service.getBanners(venueId, zone))).data ?? [];
    } catch {
      return;
    }
    for (const banner of this.adSetting) {
      const dialog = dialogOf(banner);
      if (!dialog) continue;
      this.addHomeDialog(dialog);
      callback?.(venueId, banner);
    }
  }

  addHomeDialog(dialog: HomeDialog) {
    this.homeDialogs.push(dialog);
    if (this.homeDialogs.length === 1) this.showNextDialog();
  }

  showNextDialog() {
    const [next] = this.homeDialogs;
    if (next) eventBus.emit(next.name, next);
  }

  checkNextDialog() {
    this.homeDialogs.shift();
    this.showNextDialog();
  }

  resetVenue() {
    this.modules = [];
    this.adSetting = [];
    this.homeDialogs = [];
    this.serviceBlock = {};
  }

  resetUser() {
    this.agreements = [];
    this.isShowPushCloseTipView = false;
  }
}
