import { messaging } from 'kovan-platform/messaging';
import { Failure, quietly } from 'kovan-util/failure';
import { settings } from 'kovan-util/settings';
import { toMessage } from './message';
import { Talk } from './Talk';

const { messagingServer: server, services } = settings;
const access = { server, id: services.messagingId, key: services.messagingKey };

const unknownText = '无法读取聊天信息，请稍后再试!';
const joinText = '加入聊天失败，请稍后再试!';

/** The app's one line to the messaging service, and the conversations that were joined on it. */
class IM {
  userId = '';
  readonly #talks = new Map<string, Talk>();
  #stops: (() => void)[] = [];

  async init(userId: string) {
    if (userId !== this.userId) this.logout();
    if (!this.userId) {
      this.userId = userId;
      this.#stops = [
        messaging.onMessage((message) => this.find(message.cid)?.add(toMessage(message, userId))),
        messaging.onReturn(() => {
          for (const talk of this.#talks.values()) if (talk.isShown) quietly(talk.catchUp());
        }),
      ];
    }
    await messaging.login(access, userId);
  }

  /** What the app holds already, to be shown while the conversation is being joined. */
  find = (id: string) => this.#talks.get(id);

  async joinConversation(id: string): Promise<Talk> {
    const { userId } = this;
    const conversation = await messaging.join(id).catch(() => {
      throw new Failure(joinText);
    });
    if (userId !== this.userId) throw new Failure('', { stale: true });
    if (!conversation) throw new Failure(unknownText);
    const talk = this.find(id) ?? new Talk(id, userId);
    this.#talks.set(id, talk);
    talk.take(conversation);
    return talk;
  }

  logout() {
    if (!this.userId) return;
    this.userId = '';
    for (const talk of this.#talks.values()) talk.close();
    this.#talks.clear();
    for (const stop of this.#stops) stop();
    quietly(messaging.logout());
  }
}

export const im = new IM();
