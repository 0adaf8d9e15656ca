import { currentScope, ifSameScreen, ifSameVenue } from 'kovan-state/scope';
import { decode } from 'kovan-util/cipher';
import { Failure, ignoreFailure, markHandled } from 'kovan-util/failure';
import { merge } from 'kovan-util/merge';
import { mobileFormat } from 'kovan-util/phone';
import { computed, observable, observableRef } from 'mobx';
import { stadiumUserService as service } from '../accounts/stadiumUserService';
import { countsOf } from '../members/stadiumCMember';
import { afterRename } from '../orders/changes';
import { ListedPeople } from './ListedPeople';
import type { PlayerImportTemplateItem, PlayerPage, PlayerRecord, VenuePlayer } from './playerTypes';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumCUser: StadiumCUserStore;
  }
}

type PlayerQuery = NonNullable<Parameters<typeof service.getPlayers>[0]>;

/** Page size of `getPlayers`. */
export const playerPageSize = 5000;

/**
 * The players who book the venue. `info` is the player loaded last. `fetchUserInfo` and the `dialPhone`
 * methods show their own errors.
 */
export class StadiumCUserStore extends ListedPeople<PlayerRecord> {
  /** Whether every entry of the phone book is selected. */
  @observable accessor all_selected = false;
  @observable accessor playerCount = 0;
  @observable accessor importedPlayerCount = 0;
  @observableRef accessor playerImportTemplateData: PlayerImportTemplateItem[] = [];
  /** The venue's players. Their phone numbers are unmasked, to compare them with the phone book. */
  @observableRef accessor playersNoSecret: VenuePlayer[] = [];
  #fullLoadId = 0;

  @computed get avatar(): string {
    return this.rootStore.file.commonUrl(this.info.avatar);
  }

  /** Returns a tap handler that loads the player and opens their page. */
  navigate(id: number | string = 0) {
    const open = () => this.rootStore.nav.navigate('StadiumInfoSettingUserInfo');
    return () => markHandled(this.fetchUserInfo(id).then(open));
  }

  fetchUserInfo(id: number | string = 0): Promise<PlayerRecord> {
    if (!(Number(id) > 0)) return this.reject('Not User');
    return this.fetchWith('fetchUserInfo', {
      message: '加载中...',
      callback: async () => {
        const request = service.getUserInfo(Number(id), currentScope().venue);
        const { data } = await ifSameScreen(request).catch(this.rejectWith);
        this.setInfo(merge(data ?? {}, await ifSameScreen(this.fetchUserExtraInfo(id))));
        return this.info;
      },
    });
  }

  /**
   * Resolves to the venue's own data about the player. If loading fails, resolves to an empty object, because
   * the player can be shown without it.
   */
  async fetchUserExtraInfo(id: number | string = 0): Promise<PlayerRecord> {
    if (!(Number(id) > 0)) return {};
    const reply = await ignoreFailure(service.postUserExtraInfo(Number(id), currentScope().venue));
    const extra = reply?.data ?? {};
    // Set missing counts to 0 if the record has any of them. If it has none, leave them out, because they are
    // unknown.
    const hasCounts = Object.keys(countsOf({})).some((name) => name in extra);
    return { ...extra, ...(hasCounts && countsOf(extra)) };
  }

  /** Saves the nickname that the venue gives the player, and updates all screens that show it. */
  async updateRemarkName(player: PlayerRecord, remark_name: string): Promise<void> {
    const { id = 0, vip_id = 0 } = player;
    const stadium_id = currentScope().venue;
    await this.sendChange('updateRemarkName', {
      send: () => service.postRemarkName({ remark_name, user_id: id, vip_id, stadium_id }),
      reload: async () => {
        afterRename();
        const { data } = await ifSameVenue(service.getUserInfo(Number(id), stadium_id));
        if (data && this.info.id === id) this.setInfo({ ...this.info, remark_name: data.remark_name ?? '' });
      },
    });
    this.setInfo({ ...player, remark_name });
  }

  /** Offers to call the player. Resolves to the phone number as soon as the dialog is open. */
  dialPhone(id?: number | string, displayedPhone = ''): Promise<string> {
    if (!Number(id)) return this.rejectWith('用户不存在');
    const player = { stadiumId: currentScope().venue, userId: Number(id) };
    return this.#offerCall(
      () => service.postDialPhone(player),
      displayedPhone,
      (phoneNumber) => ignoreFailure(service.postDialPhoneAction({ ...player, phoneNumber })),
    );
  }

  dialPhoneWithBillId(id?: number | string, displayedPhone = ''): Promise<string> {
    if (!Number(id)) return this.rejectWith('订单不存在');
    return this.#offerCall(() => service.postDialBooker(Number(id)), displayedPhone);
  }

  #offerCall(
    requestPhone: () => Promise<{ data: string | null }>,
    displayedPhone: string,
    onCall?: (phone: string) => unknown,
  ) {
    const fetchPhone = async () => {
      // Cancel if the manager has moved on to another player's page, because the dialog would offer to call
      // the wrong player.
      const phone = decode((await ifSameScreen(requestPhone())).data ?? '');
      if (!phone) throw new Failure('号码解密失败');
      return phone;
    };
    return this.fetchWith('user.dialPhone', async () => {
      const phone = await fetchPhone().catch(this.rejectWith);
      this.rootStore.alert.tapCallMobile(phone, {
        title: `立即拨打 ${mobileFormat(displayedPhone || phone)}`,
        confirmText: '呼叫',
        onOpenCall: () => onCall?.(phone),
      });
      return phone;
    });
  }

  /**
   * Loads a page of players. The first page of the unfiltered list also updates `playerCount` and
   * `playersNoSecret`, and starts loading the remaining pages in the background. Filtered lists don't,
   * because they are incomplete.
   */
  async getPlayers(params: PlayerQuery = {}): Promise<{ data: PlayerPage }> {
    const { page = 1, search_key, user_type } = params;
    const fullLoadId = Number(page) === 1 && !search_key && !user_type ? ++this.#fullLoadId : 0;
    const allParams = {
      stadium_id: currentScope().venue,
      page_size: playerPageSize,
      no_secret: 1,
      ...params,
    };
    const data = (await ifSameVenue(service.getPlayers(allParams))).data ?? {};
    if (fullLoadId && fullLoadId === this.#fullLoadId) {
      this.playerCount = data.total ?? 0;
      this.playersNoSecret = data.data ?? [];
      ignoreFailure(this.#loadRemainingPages(allParams, fullLoadId));
    }
    return { data };
  }

  async #loadRemainingPages(query: PlayerQuery, loadId: number) {
    for (let page = 2; this.playersNoSecret.length < this.playerCount; page++) {
      const { data } = await ifSameVenue(service.getPlayers({ ...query, page }));
      if (loadId !== this.#fullLoadId || !data?.data?.length) return;
      this.playersNoSecret = [...this.playersNoSecret, ...data.data];
    }
  }

  async getPlayerImportTemplate(params: { stadium_id?: number } = {}): Promise<PlayerImportTemplateItem[]> {
    const templateRequest = service.getPlayerImportTemplate({ stadium_id: currentScope().venue, ...params });
    this.playerImportTemplateData = (await ifSameVenue(templateRequest)).data ?? [];
    return this.playerImportTemplateData;
  }

  override resetVenue() {
    super.resetVenue();
    this.all_selected = false;
    this.playerCount = 0;
    this.importedPlayerCount = 0;
    this.playerImportTemplateData = [];
    this.playersNoSecret = [];
  }
}
