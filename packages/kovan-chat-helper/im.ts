import { type Conversation, messaging } from 'kovan-platform/messaging';
import { Failure, quietly } from 'kovan-util/failure';
import { settings } from 'kovan-util/settings';
import { emitMemberJoined, emitMemberLeft } from './events';
import { toMessage } from './message';
import { Talk } from './Talk';

const { messagingServer: server, services } = settings;
const access = { server, id: services.messagingId, key: services.messagingKey };

const unknownText = '无法读取聊天信息，请稍后再试!';
const joinText = '加入聊天失败，请稍后再试!';

/** Of a conversation that has no name of its own. */
export const defaultChatName = '球友集合';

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
        messaging.onMembers((change) => {
          const talk = this.find(change.cid);
          if (talk) (change.kind === 'joined' ? emitMemberJoined : emitMemberLeft)(change, talk);
        }),
        messaging.onReturn(() => {
          for (const talk of this.#talks.values()) {
            talk.noteGap();
            if (talk.shownIn.size) quietly(talk.catchUp());
          }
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
    if (!conversation) throw new Failure(unknownText);
    return this.#hold(conversation, userId);
  }

  /** For a list of conversations: joins one, and its `unReadMessageCount` is known and kept from then on. */
  async joinConversationWithFirstMessage(id: string): Promise<Talk> {
    const talk = await this.joinConversation(id);
    await talk.catchUp();
    return talk;
  }

  /** A new conversation with these persons; answers its id. */
  async createConversation(memberIds: (number | string)[]): Promise<string> {
    const { userId } = this;
    if (!userId) throw new Failure('please create client.');
    return this.#hold(await messaging.create(defaultChatName, memberIds.map(String)), userId).id;
  }

  /** Nothing for somebody who has signed out since. */
  #hold(conversation: Conversation, userId: string): Talk {
    if (userId !== this.userId) throw new Failure('', { stale: true });
    const { id } = conversation;
    const talk = this.find(id) ?? new Talk(id, userId);
    this.#talks.set(id, talk);
    talk.take(conversation);
    return talk;
  }

  /** Forgets what was joined; nothing of it is heard any more. The line stays. */
  removeAllConversation() {
    this.#talks.clear();
  }

  logout() {
    if (!this.userId) return;
    this.userId = '';
    for (const talk of this.#talks.values()) talk.close();
    this.removeAllConversation();
    for (const stop of this.#stops) stop();
    quietly(messaging.logout());
  }
}

export const im = new IM();
