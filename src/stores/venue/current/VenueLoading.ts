import type { VenueRecord } from 'kovan-stadium/venue/types';
import { currentScope } from 'kovan-state/scope';
import { kept } from 'kovan-state/userVenueStorage';
import { setName, setStadiumId, setStadiumManagerRecordId } from 'kovan-util/actionLog';
import { quietly } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { when } from 'mobx';
import { stadiumService } from '../stadiumService';
import { leadsOnLater, openHome } from '../switchVenue';
import { CurrentVenue } from './CurrentVenue';

const latestId = 'latestStadiumId';
const latestRole = 'latestStadiumRoleId';

const underReview = 1;
const approved = 2;
const refused = 3;

interface ChangeOptions {
  /** No: the record is read again, without what else a change of the venue loads. */
  withAfterCallback?: boolean;
}

interface Target {
  id: number;
  role: number;
}

const noVenue = '无场馆信息';
const currentUser = () => currentScope().user;
const readingList = () => `fetchList.${currentUser()}`;

/** How the venues are loaded, and how one of them becomes current. */
export class VenueLoading extends CurrentVenue {
  /** The venue and role that the person chose last: only its answer makes a venue current. */
  #chosen = '';
  /** Counts the choices that were dropped: the same one, made once more, is asked for anew. */
  #dropped = 0;

  /** Loads the person's venues; unless told not to, the last one, or else the first, becomes current. */
  fetchList(select = true, { is_only_online = -1 } = {}): Promise<VenueRecord[]> {
    return this.baseFetch(readingList(), async () => {
      const request = stadiumService.getStadiumList(this.rootStore.auth.is_master, is_only_online);
      const [{ data }, latest] = await whileAsked(
        currentUser,
        Promise.all([request, this.getLatestStadiumId()]),
      );
      this.setList((data ?? []).map(this.formatInfo));
      const venues = this.list.data;
      const chosen = venues.find(({ id }) => latest && Number(id) === Number(latest)) ?? venues[0];
      if (select && chosen) {
        this.setInfo(chosen);
        this.fetchStadiumInfo(chosen.store_id, chosen);
      }
      return venues;
    });
  }

  /** After news: a list that is just being read may be from before. */
  async fetchNewList(): Promise<VenueRecord[]> {
    const isReading = () => this.loading(readingList());
    while (isReading()) await when(() => !isReading());
    return this.fetchList(false);
  }

  /** A row of the list says in which role it is loaded; an id alone stands for a venue that is known already. */
  #target(venueId?: number | string, record?: VenueRecord): Target {
    const isAsked = ({ id }: VenueRecord) => Number(id) > 0 && Number(id) === Number(venueId);
    const known = record ?? [this.info, ...this.list.data].find(isAsked);
    const id = record && !record.id ? 0 : Number(venueId) || Number(record?.id) || 0;
    return { id, role: known?.role_id || this.rootStore.user.role_id };
  }

  async #load({ id, role }: Target, question: () => unknown): Promise<VenueRecord> {
    const answer = stadiumService.getStadiumInfo(id, { role_id: role, retryTime: 3 });
    const { data } = await whileAsked(question, answer);
    if (!data?.id) return this.reject(noVenue);
    return { ...data, role_id: role, stadium_id: data.id, alias_id: data.id, store_id: data.id };
  }

  /** Makes a venue current. Of two chosen one after the other the second wins, whichever answers first. */
  fetchStadiumInfo(
    venueId?: number | string,
    record?: VenueRecord,
    options: ChangeOptions = {},
  ): Promise<VenueRecord> {
    const target = this.#target(venueId, record);
    if (!target.id) return this.reject(noVenue);
    const name = `${target.id}.${target.role}.${this.#dropped}`;
    const isChoice = options.withAfterCallback !== false || target.id !== this.info.id;
    if (isChoice) this.#chosen = name;
    const question = isChoice ? () => [currentUser(), this.#chosen] : currentScope;
    return this.baseFetch(`fetchStadiumInfo.${name}`, async () => {
      this.setStadiumInfo(await this.#load(target, question), venueId, options);
      return this.info;
    });
  }

  /** Waits for that venue while it is on its way to become current. */
  async whenCome(venueId?: number | string) {
    const isComing = () =>
      this.#chosen.startsWith(`${venueId}.`) && this.loading(`fetchStadiumInfo.${this.#chosen}`);
    await when(() => !isComing());
  }

  /** Reads the current venue again after a change, and nothing else. */
  async fetchStadiumPureInfo(venueId?: number | string, record?: VenueRecord): Promise<VenueRecord> {
    const target = this.#target(venueId, record);
    if (!target.id) return this.reject(noVenue);
    this.setInfo(await this.#load(target, currentScope));
    return this.info;
  }

  /** Back to a venue that was current before, without waiting. Another one that was chosen since doesn't count any more. */
  returnTo(record: VenueRecord): boolean {
    if (!record.id) return false;
    if (!this.#chosen.startsWith(`${record.id}.`)) this.#drop();
    this.rootStore.user.setRoleId(Number(record.role_id));
    if (Number(record.id) === Number(this.info.id)) return false;
    this.setStadiumInfo(record);
    quietly(this.fetchStadiumPureInfo(record.id, record));
    return true;
  }

  /** Another venue that is just on its way doesn't become current any more. */
  stay() {
    if (this.#chosen && !this.#chosen.startsWith(`${this.info.id}.`)) this.giveUp();
  }

  /** The same for whatever is on its way, also another role at the current venue. */
  giveUp() {
    // At the first choice there is none to return to.
    this.#drop();
    this.returnTo(this.info);
  }

  #drop() {
    this.#chosen = '';
    this.#dropped++;
  }

  setStadiumInfo(
    record: VenueRecord,
    venueId: number | string | undefined = record.id,
    { withAfterCallback = true }: ChangeOptions = {},
  ) {
    kept.set(this.getKey(latestId), venueId);
    kept.set(this.getKey(latestRole), record.role_id);
    setStadiumId(record.id);
    setStadiumManagerRecordId(record.record_id);
    setName(record.name);
    this.setInfo(record);
    if (withAfterCallback) this.rootStore.init.afterChangeStadium(this.info);
    this.rootStore.permission.fetchList(record.id);
  }

  getLatestStadiumId(): Promise<number | string> {
    return kept.get<number | string>(this.getKey(latestId), 0);
  }
  getLatestStadiumRoleId(): Promise<number> {
    return kept.get(this.getKey(latestRole), 0);
  }

  /** The row of the venue that was current last, in the role of that time if there still is one. */
  async findStadiumByCache(): Promise<VenueRecord | undefined> {
    const [id, role] = await Promise.all([this.getLatestStadiumId(), this.getLatestStadiumRoleId()]);
    if (!id) return undefined;
    const venues = this.list.data;
    if (String(id).includes('re_')) return venues.find(({ store_id }) => store_id === id);
    const same = venues.filter((row) => Number(row.id) === Number(id));
    return same.find(({ role_id }) => role && Number(role_id) === Number(role)) ?? same[0];
  }

  /** The next sign-in starts without a remembered venue. */
  async reset() {
    await kept.set(this.getKey(latestId), null);
  }

  /** The app comes back to the foreground: the application may have been decided meanwhile. */
  refreshWith() {
    if (Number(this.info.apply_status) === underReview) this.alertDialogBy();
  }

  async alertDialogBy() {
    const { applyCheck, nav } = this.rootStore;
    try {
      const info = await this.fetchStadiumInfo(this.info.id, this.info, { withAfterCallback: false });
      const status = Number(info.apply_status);
      // Its row in the list says so too.
      this.updateAttr({ apply_status: status });
      // The home of an application tells it itself, once its manager is back there.
      if (status === refused && !nav.containRouter('IntroIndexUnEntryPage')) applyCheck?.checkFailed(info.id);
      if (status !== approved) return;
      if (nav.containRouter('HomeTab')) applyCheck?.checkSuccessWithCache(info);
      else if (!leadsOnLater()) await openHome(info);
    } catch {
      // The next return to the foreground asks again.
    }
  }

  resetUser() {
    this.#chosen = '';
    this.setInfo();
    this.setList();
  }
}
