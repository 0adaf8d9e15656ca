import { forUser } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { handled } from 'kovan-util/failure';
import { formatUrl } from 'kovan-util/text';
import { urlConstants } from 'kovan-util/urls';
import { observable, runInAction } from 'mobx';
import { chatService, type Profile } from './service';

const lifetime = 24 * 60 * 60_000;

interface Held {
  /** Nothing for an id that the servers don't know. */
  profile: Profile | undefined;
  until: number;
}

/** The app's own voice in a room: its reminders come from "0". */
export const KIKO = { id: '0', username: 'Kiko' };

/** Where the picture lies; an empty text for somebody who has none. */
export const pictureOf = (avatar?: string) =>
  avatar && avatar !== '0' ? urlConstants.DATA + formatUrl(avatar, 80) : '';

/** Names and pictures of whoever writes in a chat, kept for a day. */
class ProfileCache {
  readonly #held = observable.map<string, Held>({}, { deep: false });
  readonly #asked = new Map<string, Promise<unknown>>();
  #recent?: { players: Profile[]; until: number };
  #next?: { ids: Set<string>; answer: Promise<unknown> };

  #look(id: number | string) {
    const held = this.#held.get(String(id));
    return held && held.until > now().valueOf() ? held : undefined;
  }

  /** What is known; a screen that reads it is drawn again once there is more. */
  find = (id: number | string): Profile | undefined => this.#look(id)?.profile;

  /** Answers those whom the servers know. All that is asked in one moment goes in one request. */
  async getUsers(ids: number | string | (number | string)[]): Promise<Profile[]> {
    const names = [...new Set([ids].flat().map(String))].filter((id) => id !== KIKO.id);
    await Promise.all(names.filter((id) => !this.#look(id)).map((id) => this.#ask(id)));
    return names.flatMap((id) => this.find(id) ?? []);
  }

  #ask(id: string) {
    const asked = this.#asked.get(id);
    if (asked) return asked;
    this.#next ??= this.#collect();
    this.#next.ids.add(id);
    const { answer } = this.#next;
    this.#asked.set(id, answer);
    // A failure is forgotten at once, or nobody could ask again.
    const forget = () => void (this.#asked.get(id) === answer && this.#asked.delete(id));
    answer.then(forget, forget);
    return answer;
  }

  #collect() {
    const ids = new Set<string>();
    const load = async () => {
      await null;
      this.#next = undefined;
      const { data } = await forUser(chatService.getUserListByIds([...ids]));
      const until = now().valueOf() + lifetime;
      const known = new Map(data?.map((profile) => [String(profile.id), profile]));
      runInAction(() => {
        for (const id of ids) this.#held.set(id, { profile: known.get(id), until });
      });
    };
    return { ids, answer: handled(load()) };
  }

  /** With whom the person has played lately. */
  async getRencentPlayerList(): Promise<Profile[]> {
    if (this.#recent && this.#recent.until > now().valueOf()) return this.#recent.players;
    const { data } = await forUser(chatService.getRencentPlayerList());
    this.#recent = { players: data ?? [], until: now().valueOf() + lifetime };
    return this.#recent.players;
  }

  clear() {
    this.#held.clear();
    this.#asked.clear();
    this.#recent = undefined;
  }
}

export const UserProfileCache = new ProfileCache();
