import { currentScope, inScope, whileHere } from 'kovan-state/scope';
import { decode } from 'kovan-util/cipher';
import { Failure, handled, quietly } from 'kovan-util/failure';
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

/** The rows of a page of `getPlayers`. */
export const playersAtOnce = 5000;

/** The people who book the venue. `info` is the player who was loaded last. Loads and calls tell their own failures. */
export class StadiumCUserStore extends ListedPeople<PlayerRecord> {
  /** Every entry of the phone book is ticked. */
  @observable accessor all_selected = false;
  @observable accessor playerCount = 0;
  @observable accessor importedPlayerCount = 0;
  @observableRef accessor playerImportTemplateData: PlayerImportTemplateItem[] = [];
  /** With their numbers in clear, to be held against the phone book. */
  @observableRef accessor playersNoSecret: VenuePlayer[] = [];
  #wholeTurn = 0;

  @computed get avatar(): string {
    return this.rootStore.file.commonUrl(this.info.avatar);
  }

  /** Answers what a tap on the player does. */
  navigate(id: number | string = 0) {
    const open = () => this.rootStore.nav.navigate('StadiumInfoSettingUserInfo');
    return () => handled(this.fetchUserInfo(id).then(open));
  }

  fetchUserInfo(id: number | string = 0): Promise<PlayerRecord> {
    if (!(Number(id) > 0)) return this.reject('Not User');
    return this.fetchWith('fetchUserInfo', {
      message: '加载中...',
      callback: async () => {
        const asked = service.getUserInfo(Number(id), currentScope().venue);
        const { data } = await whileHere(asked).catch(this.rejectWith);
        this.setInfo(merge(data ?? {}, await whileHere(this.fetchUserExtraInfo(id))));
        return this.info;
      },
    });
  }

  /** What the venue knows of the player. It never fails: a record may do without. */
  async fetchUserExtraInfo(id: number | string = 0): Promise<PlayerRecord> {
    if (!(Number(id) > 0)) return {};
    const reply = await quietly(service.postUserExtraInfo(Number(id), currentScope().venue));
    const extra = reply?.data ?? {};
    // Of the counts that a record tells, one that is left out is none. One without any says nothing of them.
    const hasCounts = Object.keys(countsOf({})).some((name) => name in extra);
    return { ...extra, ...(hasCounts && countsOf(extra)) };
  }

  /** All pages about the player show the new name. */
  async updateRemarkName(player: PlayerRecord, remark_name: string): Promise<void> {
    const { id = 0, vip_id = 0 } = player;
    const stadium_id = currentScope().venue;
    await this.sendChange('updateRemarkName', {
      send: () => service.postRemarkName({ remark_name, user_id: id, vip_id, stadium_id }),
      reload: async () => {
        afterRename();
        const { data } = await inScope(service.getUserInfo(Number(id), stadium_id));
        if (data && this.info.id === id) this.setInfo({ ...this.info, remark_name: data.remark_name ?? '' });
      },
    });
    this.setInfo({ ...player, remark_name });
  }

  /** Answers the number as soon as the call is offered. */
  dialPhone(id?: number | string, shown = ''): Promise<string> {
    if (!Number(id)) return this.rejectWith('用户不存在');
    const player = { stadiumId: currentScope().venue, userId: Number(id) };
    return this.#offerCall(
      () => service.postDialPhone(player),
      shown,
      (phoneNumber) => quietly(service.postDialPhoneAction({ ...player, phoneNumber })),
    );
  }

  dialPhoneWithBillId(id?: number | string, shown = ''): Promise<string> {
    if (!Number(id)) return this.rejectWith('订单不存在');
    return this.#offerCall(() => service.postDialBooker(Number(id)), shown);
  }

  #offerCall(
    ask: () => Promise<{ data: string | null }>,
    shown: string,
    onCall?: (phone: string) => unknown,
  ) {
    const askNumber = async () => {
      // Over another person's page it would call the wrong one.
      const phone = decode((await whileHere(ask())).data ?? '');
      if (!phone) throw new Failure('号码解密失败');
      return phone;
    };
    return this.fetchWith('user.dialPhone', async () => {
      const phone = await askNumber().catch(this.rejectWith);
      this.rootStore.alert.tapCallMobile(phone, {
        title: `立即拨打 ${mobileFormat(shown || phone)}`,
        confirmText: '呼叫',
        onOpenCall: () => onCall?.(phone),
      });
      return phone;
    });
  }

  /** Everybody's first page is kept, and those behind it are read: a search doesn't say whom the venue knows. */
  async getPlayers(params: PlayerQuery = {}): Promise<{ data: PlayerPage }> {
    const { page = 1, search_key, user_type } = params;
    const turn = Number(page) === 1 && !search_key && !user_type ? ++this.#wholeTurn : 0;
    const all = { stadium_id: currentScope().venue, page_size: playersAtOnce, no_secret: 1, ...params };
    const data = (await inScope(service.getPlayers(all))).data ?? {};
    if (turn && turn === this.#wholeTurn) {
      this.playerCount = data.total ?? 0;
      this.playersNoSecret = data.data ?? [];
      quietly(this.#readOn(all, turn));
    }
    return { data };
  }

  async #readOn(query: PlayerQuery, turn: number) {
    for (let page = 2; this.playersNoSecret.length < this.playerCount; page++) {
      const { data } = await inScope(service.getPlayers({ ...query, page }));
      if (turn !== this.#wholeTurn || !data?.data?.length) return;
      this.playersNoSecret = [...this.playersNoSecret, ...data.data];
    }
  }

  async getPlayerImportTemplate(params: { stadium_id?: number } = {}): Promise<PlayerImportTemplateItem[]> {
    const asked = service.getPlayerImportTemplate({ stadium_id: currentScope().venue, ...params });
    this.playerImportTemplateData = (await inScope(asked)).data ?? [];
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
