import { device } from 'kovan-platform/device';
import { eventBus } from 'kovan-util/eventBus';
import { get } from 'kovan-util/service';
import { settings } from 'kovan-util/settings';
import { observable, observableRef } from 'mobx';
import { Base } from '../Base';
import { currentScope, ifSameUser, ifSameVenue } from '../scope';

declare module '../rootStore' {
  interface Stores {
    config: ConfigStore;
  }
}

const service = {
  getByCode: get('config/by-code', (code: string) => ({ code, client_type: 2 })).returns<{
    phone?: string;
  } | null>(),
  getSettings: get('config/settings').returns<{ club_lead_time?: number | string } | null>(),
  getModules: get('appmodules/available-list').returns<Module[] | null>(),
  getBanners: get('banner/show', (stadium_id: number, zone_id: number) => ({ stadium_id, zone_id })).returns<
    Banner[] | null
  >(),
  getServiceBlock: get('banner/maintenance', (stadium_id: number) => ({
    stadium_id,
  })).returns<ServiceBlock | null>(),
  getAgreement: get('agreement-record/info', (code: string) => ({ agreement_code: code })).returns<{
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
  /** 0: `content` is the URL of a picture; 1: `content` is text. */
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
  /** Name of the event that opens the dialog. */
  name: string;
  [more: string]: unknown;
}

const defaultLeadMinutes = 480;

/** Returns the home screen's dialog for a banner, or `undefined` for banner types that aren't shown there. */
function dialogOf(banner: Banner): HomeDialog | undefined {
  const { banner_type, banner_name, content, destination_url, click_url } = banner;
  if (!content) return undefined;
  const shared = { visible: true, title: banner_name, url: destination_url, click_url };
  if (Number(banner_type) === 0) return { name: 'HomeImageAd', ...shared, imgUrl: content };
  if (Number(banner_type) === 1) return { name: 'HomeTextAd', ...shared, content };
  return undefined;
}

/** Features that the servers switch on and off, and the notices of the home screen. */
export class ConfigStore extends Base {
  @observable accessor buildType = '';
  readonly customerServicePhone = settings.customerServicePhone;
  @observable accessor businessServicePhone = settings.businessServicePhone;
  @observableRef accessor modules: Module[] = [];
  @observableRef accessor agreements: Record<string, any>[] = [];
  @observableRef accessor serviceBlock: ServiceBlock = {};
  @observableRef accessor adSetting: Banner[] = [];
  @observable accessor isShowPushCloseTipView = false;
  /** Minimum time between creating a club activity and its start, in minutes. */
  @observable accessor advanceMinutes = defaultLeadMinutes;
  homeDialogs: HomeDialog[] = [];

  async loadBuildType() {
    this.buildType = await device.buildType().catch(() => '');
  }

  /**
   * Business phone number of the company that runs the platform: the one from the servers, or the default one
   * while there is none.
   */
  get servicePhone() {
    return this.businessServicePhone || settings.businessServicePhone;
  }

  /**
   * Loads the business phone number of the company that runs the platform. If `withToast` is true, shows a
   * loading toast and any failure, and only one call runs at a time. When you call this in response to a tap,
   * pass `ifSameScreen` as `wrap`: the result is then dropped if the user leaves the screen.
   */
  fetchBusinessServicePhone(withToast = false, wrap = ifSameUser): Promise<string> {
    if (!withToast) return this.#businessPhone();
    return this.fetchWith('fetchBusinessServicePhone', () =>
      wrap(this.#businessPhone()).catch((cause) => this.rejectWith(cause)),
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
    this.modules = (await ifSameVenue(service.getModules())).data ?? [];
  }

  /**
   * Whether the servers have switched on the feature `key`. True if their list of features doesn't contain
   * it.
   */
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

  /** Checks which of the given agreements the manager has read. */
  async fetchAgreements(codes: string[]) {
    const answers = await Promise.all(
      codes.map((code) =>
        ifSameVenue(service.getAgreement(code)).then(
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

  /**
   * Loads the notice to show if the platform has closed its service for a venue. Resolves to an empty object
   * if the service is open. Never rejects.
   */
  async fetchServiceBlock(venueId = currentScope().venue): Promise<ServiceBlock> {
    this.serviceBlock = await service.getServiceBlock(venueId).then(
      ({ data }) => data ?? {},
      () => ({}),
    );
    return this.serviceBlock;
  }

  /**
   * Loads the banners for a `zone` of the app, such as 2 for the home screen, and queues them as dialogs.
   * Never rejects.
   */
  async checkAdViewShow(zone: number, venueId = 0, callback?: (venueId: number, banner: object) => void) {
    try {
      this.adSetting = (await ifSameVenue(service.getBanners(venueId, zone))).data ?? [];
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
