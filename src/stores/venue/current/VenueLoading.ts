import type { VenueRecord } from 'kovan-stadium/venue/types';
import { currentScope } from 'kovan-state/scope';
import { safeStorage } from 'kovan-state/userVenueStorage';
import { setName, setStadiumId, setStadiumManagerRecordId } from 'kovan-util/actionLog';
import { ignoreFailure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { when } from 'mobx';
import { stadiumService } from '../stadiumService';
import { hasEditsAboveApplication, openHome } from '../switchVenue';
import { CurrentVenue } from './CurrentVenue';

const latestIdKey = 'latestStadiumId';
const latestRoleKey = 'latestStadiumRoleId';

const underReview = 1;
const approved = 2;
const rejected = 3;

interface ChangeOptions {
  /** If false, reloads only the venue's record, not the other data that depends on the venue. */
  withAfterCallback?: boolean;
}

interface Target {
  id: number;
  role: number;
}

const noVenueText = '无场馆信息';
const currentUser = () => currentScope().user;
const listActionName = () => `fetchList.${currentUser()}`;

/** Loads the user's venues, and makes one of them current. */
export class VenueLoading extends CurrentVenue {
  /**
   * Key of the venue and role that the user chose last. Only the response to this choice makes a venue
   * current.
   */
  #chosenKey = '';
  /**
   * Number of cancelled choices. As a part of `#chosenKey`, it lets the same venue be loaded again while the
   * cancelled request is still running.
   */
  #cancelCount = 0;

  /**
   * Loads the user's venues. Unless `select` is false, makes the last used venue current, or else the first
   * one.
   */
  fetchList(select = true, { is_only_online = -1 } = {}): Promise<VenueRecord[]> {
    return this.baseFetch(listActionName(), async () => {
      const request = stadiumService.getStadiumList(this.rootStore.auth.is_master, is_only_online);
      const [{ data }, lastUsedId] = await ifUnchanged(
        currentUser,
        Promise.all([request, this.getLatestStadiumId()]),
      );
      this.setList((data ?? []).map(this.formatInfo));
      const venues = this.list.data;
      const selected = venues.find(({ id }) => lastUsedId && Number(id) === Number(lastUsedId)) ?? venues[0];
      if (select && selected) {
        this.setInfo(selected);
        this.fetchStadiumInfo(selected.store_id, selected);
      }
      return venues;
    });
  }

  /**
   * Reloads the user's venues after a message about one of them. Waits for a load that is already running,
   * because its response may be older than the message.
   */
  async fetchNewList(): Promise<VenueRecord[]> {
    const isLoadingList = () => this.loading(listActionName());
    while (isLoadingList()) await when(() => !isLoadingList());
    return this.fetchList(false);
  }

  /**
   * Returns the id of the venue to load, and the role to load it in. The role comes from `record` or, if that
   * is missing, from the venue's record that is already loaded.
   */
  #target(venueId?: number | string, record?: VenueRecord): Target {
    const isRequested = ({ id }: VenueRecord) => Number(id) > 0 && Number(id) === Number(venueId);
    const knownVenue = record ?? [this.info, ...this.list.data].find(isRequested);
    const id = record && !record.id ? 0 : Number(venueId) || Number(record?.id) || 0;
    return { id, role: knownVenue?.role_id || this.rootStore.user.role_id };
  }

  async #load({ id, role }: Target, getState: () => unknown): Promise<VenueRecord> {
    const venueRequest = stadiumService.getStadiumInfo(id, { role_id: role, retryTime: 3 });
    const { data } = await ifUnchanged(getState, venueRequest);
    if (!data?.id) return this.reject(noVenueText);
    return { ...data, role_id: role, stadium_id: data.id, alias_id: data.id, store_id: data.id };
  }

  /**
   * Loads a venue and makes it current. If two venues are chosen in quick succession, the second one wins,
   * whichever loads first.
   */
  fetchStadiumInfo(
    venueId?: number | string,
    record?: VenueRecord,
    options: ChangeOptions = {},
  ): Promise<VenueRecord> {
    const target = this.#target(venueId, record);
    if (!target.id) return this.reject(noVenueText);
    const name = `${target.id}.${target.role}.${this.#cancelCount}`;
    const isChoice = options.withAfterCallback !== false || target.id !== this.info.id;
    if (isChoice) this.#chosenKey = name;
    const getScope = isChoice ? () => [currentUser(), this.#chosenKey] : currentScope;
    return this.baseFetch(`fetchStadiumInfo.${name}`, async () => {
      this.setStadiumInfo(await this.#load(target, getScope), venueId, options);
      return this.info;
    });
  }

  /** If the venue is being loaded to become the current one, waits until that is done. */
  async waitUntilCurrent(venueId?: number | string) {
    const isLoadingVenue = () =>
      this.#chosenKey.startsWith(`${venueId}.`) && this.loading(`fetchStadiumInfo.${this.#chosenKey}`);
    await when(() => !isLoadingVenue());
  }

  /** Reloads only the current venue's record, after a change. */
  async fetchStadiumPureInfo(venueId?: number | string, record?: VenueRecord): Promise<VenueRecord> {
    const target = this.#target(venueId, record);
    if (!target.id) return this.reject(noVenueText);
    this.setInfo(await this.#load(target, currentScope));
    return this.info;
  }

  /**
   * Makes a previous venue current again without waiting for a request, and cancels a running switch to any
   * other venue. Returns whether the current venue has changed.
   */
  returnTo(record: VenueRecord): boolean {
    if (!record.id) return false;
    if (!this.#chosenKey.startsWith(`${record.id}.`)) this.#clearChoice();
    this.rootStore.user.setRoleId(Number(record.role_id));
    if (Number(record.id) === Number(this.info.id)) return false;
    this.setStadiumInfo(record);
    ignoreFailure(this.fetchStadiumPureInfo(record.id, record));
    return true;
  }

  /** Cancels a running switch to another venue. */
  cancelVenueSwitch() {
    if (this.#chosenKey && !this.#chosenKey.startsWith(`${this.info.id}.`)) this.cancelAnySwitch();
  }

  /** Like `cancelVenueSwitch`, but also cancels a change of the role at the current venue. */
  cancelAnySwitch() {
    // Needed because `returnTo` does nothing if no venue is current yet.
    this.#clearChoice();
    this.returnTo(this.info);
  }

  #clearChoice() {
    this.#chosenKey = '';
    this.#cancelCount++;
  }

  setStadiumInfo(
    record: VenueRecord,
    venueId: number | string | undefined = record.id,
    { withAfterCallback = true }: ChangeOptions = {},
  ) {
    safeStorage.set(this.getKey(latestIdKey), venueId);
    safeStorage.set(this.getKey(latestRoleKey), record.role_id);
    setStadiumId(record.id);
    setStadiumManagerRecordId(record.record_id);
    setName(record.name);
    this.setInfo(record);
    if (withAfterCallback) this.rootStore.init.afterChangeStadium(this.info);
    this.rootStore.permission.fetchList(record.id);
  }

  getLatestStadiumId(): Promise<number | string> {
    return safeStorage.get<number | string>(this.getKey(latestIdKey), 0);
  }
  getLatestStadiumRoleId(): Promise<number> {
    return safeStorage.get(this.getKey(latestRoleKey), 0);
  }

  /**
   * Returns the last used venue from the list, in the role that the user had there, if they still have it.
   */
  async findStadiumByCache(): Promise<VenueRecord | undefined> {
    const [id, role] = await Promise.all([this.getLatestStadiumId(), this.getLatestStadiumRoleId()]);
    if (!id) return undefined;
    const venues = this.list.data;
    if (String(id).includes('re_')) return venues.find(({ store_id }) => store_id === id);
    const matches = venues.filter((row) => Number(row.id) === Number(id));
    return matches.find(({ role_id }) => role && Number(role_id) === Number(role)) ?? matches[0];
  }

  /** Forgets the last used venue, so that the next sign-in starts without one. */
  async reset() {
    await safeStorage.set(this.getKey(latestIdKey), null);
  }

  /**
   * Runs when the app returns to the foreground: the platform may have decided on the venue's application in
   * the meantime.
   */
  refreshWith() {
    if (Number(this.info.apply_status) === underReview) this.alertDialogBy();
  }

  async alertDialogBy() {
    const { applyCheck, nav } = this.rootStore;
    try {
      const info = await this.fetchStadiumInfo(this.info.id, this.info, { withAfterCallback: false });
      const status = Number(info.apply_status);
      // Also updates the venue's row in the list.
      this.updateAttr({ apply_status: status });
      // Don't report a rejection while `IntroIndexUnEntryPage` is open, the home screen of a venue that
      // hasn't joined the platform yet. That screen reports it itself once the manager is back there.
      if (status === rejected && !nav.containRouter('IntroIndexUnEntryPage'))
        applyCheck?.checkFailed(info.id);
      if (status !== approved) return;
      if (nav.containRouter('HomeTab')) applyCheck?.checkSuccessWithCache(info);
      else if (!hasEditsAboveApplication()) await openHome(info);
    } catch {
      // Ignore the failure: the app checks again when it next returns to the foreground.
    }
  }

  resetUser() {
    this.#chosenKey = '';
    this.setInfo();
    this.setList();
  }
}
