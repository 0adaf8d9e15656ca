import { ifSameUser } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { markHandled } from 'kovan-util/failure';
import { formatUrl } from 'kovan-util/text';
import { urlConstants } from 'kovan-util/urls';
import { observable, runInAction } from 'mobx';
import { chatService, type Profile } from './service';

const lifetime = 24 * 60 * 60_000;

interface CachedProfile {
  /** `undefined` for an id that the servers don't know. */
  profile: Profile | undefined;
  until: number;
}

/** The sender of the app's own reminders in a chat room. */
export const KIKO = { id: '0', username: 'Kiko' };

/** Returns the URL of an avatar, or '' if the user has none. */
export const avatarUrl = (avatar?: string) =>
  avatar && avatar !== '0' ? urlConstants.DATA + formatUrl(avatar, 80) : '';

/** Names and avatars of the people in chats, cached for a day. */
class ProfileCache {
  readonly #cache = observable.map<string, CachedProfile>({}, { deep: false });
  readonly #requests = new Map<string, Promise<unknown>>();
  #recent?: { players: Profile[]; until: number };
  #next?: { ids: Set<string>; response: Promise<unknown> };

  #lookUp(id: number | string) {
    const cached = this.#cache.get(String(id));
    return cached && cached.until > now().valueOf() ? cached : undefined;
  }

  /** Returns the cached profile, if there is one. Observers re-render once it has loaded. */
  find = (id: number | string): Profile | undefined => this.#lookUp(id)?.profile;

  /**
   * Resolves to the profiles of these users, without those that the servers don't know. Ids requested at the
   * same time are batched into one request.
   */
  async getUsers(ids: number | string | (number | string)[]): Promise<Profile[]> {
    const userIds = [...new Set([ids].flat().map(String))].filter((id) => id !== KIKO.id);
    await Promise.all(userIds.filter((id) => !this.#lookUp(id)).map((id) => this.#request(id)));
    return userIds.flatMap((id) => this.find(id) ?? []);
  }

  #request(id: string) {
    const pending = this.#requests.get(id);
    if (pending) return pending;
    this.#next ??= this.#startBatch();
    this.#next.ids.add(id);
    const { response } = this.#next;
    this.#requests.set(id, response);
    // Forgets the request, even if it failed: otherwise the id could never be requested again.
    const forget = () => void (this.#requests.get(id) === response && this.#requests.delete(id));
    response.then(forget, forget);
    return response;
  }

  #startBatch() {
    const ids = new Set<string>();
    const load = async () => {
      await null;
      this.#next = undefined;
      const { data } = await ifSameUser(chatService.getUserListByIds([...ids]));
      const until = now().valueOf() + lifetime;
      const known = new Map(data?.map((profile) => [String(profile.id), profile]));
      runInAction(() => {
        for (const id of ids) this.#cache.set(id, { profile: known.get(id), until });
      });
    };
    return { ids, response: markHandled(load()) };
  }

  /** Resolves to the players whom the user has recently played with. */
  async getRencentPlayerList(): Promise<Profile[]> {
    if (this.#recent && this.#recent.until > now().valueOf()) return this.#recent.players;
    const { data } = await ifSameUser(chatService.getRencentPlayerList());
    this.#recent = { players: data ?? [], until: now().valueOf() + lifetime };
    return this.#recent.players;
  }

  clear() {
    this.#cache.clear();
    this.#requests.clear();
    this.#recent = undefined;
  }
}

export const UserProfileCache = new ProfileCache();
