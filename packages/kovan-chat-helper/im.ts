import { type Conversation, messaging } from 'kovan-platform/messaging';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { settings } from 'kovan-util/settings';
import { emitMemberJoined, emitMemberLeft } from './events';
import { JoinedConversation } from './JoinedConversation';
import { toMessage } from './message';

const { messagingServer: server, services } = settings;
const credentials = { server, id: services.messagingId, key: services.messagingKey };

const unknownText = '无法读取聊天信息，请稍后再试!';
const joinText = '加入聊天失败，请稍后再试!';

export const defaultChatName = '球友集合';

/**
 * The app's only connection to the messaging service. It also keeps the conversations that the user has
 * joined.
 */
class IM {
  userId = '';
  readonly #conversations = new Map<string, JoinedConversation>();
  #disposers: (() => void)[] = [];

  async init(userId: string) {
    if (userId !== this.userId) this.logout();
    if (!this.userId) {
      this.userId = userId;
      this.#disposers = [
        messaging.onMessage((message) => this.find(message.cid)?.add(toMessage(message, userId))),
        messaging.onMembers((change) => {
          const talk = this.find(change.cid);
          if (talk) (change.kind === 'joined' ? emitMemberJoined : emitMemberLeft)(change, talk);
        }),
        messaging.onReturn(() => {
          for (const talk of this.#conversations.values()) {
            talk.markGap();
            if (talk.openRooms.size) ignoreFailure(talk.catchUp());
          }
        }),
      ];
    }
    await messaging.login(credentials, userId);
  }

  /** Returns the conversation if it was joined before, so that it can be shown while it is being rejoined. */
  find = (id: string) => this.#conversations.get(id);

  async joinConversation(id: string): Promise<JoinedConversation> {
    const { userId } = this;
    const conversation = await messaging.join(id).catch(() => {
      throw new Failure(joinText);
    });
    if (!conversation) throw new Failure(unknownText);
    return this.#register(conversation, userId);
  }

  /**
   * Joins a conversation and loads its newest messages. From then on, its `unReadMessageCount` stays up to
   * date, so that lists of conversations can show it.
   */
  async joinConversationWithFirstMessage(id: string): Promise<JoinedConversation> {
    const talk = await this.joinConversation(id);
    await talk.catchUp();
    return talk;
  }

  /** Creates a conversation with these members. Resolves to its id. */
  async createConversation(memberIds: (number | string)[]): Promise<string> {
    const { userId } = this;
    if (!userId) throw new Failure('please create client.');
    return this.#register(await messaging.create(defaultChatName, memberIds.map(String)), userId).id;
  }

  /**
   * Stores a joined conversation, or updates the stored one. Throws if the user has signed out in the
   * meantime.
   */
  #register(conversation: Conversation, userId: string): JoinedConversation {
    if (userId !== this.userId) throw new Failure('', { stale: true });
    const { id } = conversation;
    const talk = this.find(id) ?? new JoinedConversation(id, userId);
    this.#conversations.set(id, talk);
    talk.take(conversation);
    return talk;
  }

  /** Drops all joined conversations and ignores their messages from now on. The connection stays open. */
  removeAllConversation() {
    this.#conversations.clear();
  }

  logout() {
    if (!this.userId) return;
    this.userId = '';
    for (const talk of this.#conversations.values()) talk.close();
    this.removeAllConversation();
    for (const stop of this.#disposers) stop();
    ignoreFailure(messaging.logout());
  }
}

export const im = new IM();
