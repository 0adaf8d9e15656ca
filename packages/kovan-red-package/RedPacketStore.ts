import type { ImMessage } from 'kovan-chat-helper/types';
import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameUser } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { observableRef, runInAction } from 'mobx';
import { PacketModel } from './PacketModel';
import { redPacketService } from './service';

declare module 'kovan-state/rootStore' {
  interface Stores {
    redPackets: RedPacketStore;
  }
}

/** The state of one packet, shared by all chat messages that show it. */
export class SharedPacket {
  @observableRef accessor model: PacketModel;
  #currentRequest: Promise<unknown> | undefined;
  #next: Promise<PacketModel> | undefined;

  constructor(model: PacketModel) {
    this.model = model;
    this.#restore(model);
  }

  get #key() {
    return `${this.model.id}redPacketInfo`;
  }

  /**
   * Restores the packet's state as last saved on this device. The chat message contains only the state from
   * when the packet was given.
   */
  async #restore(first: PacketModel) {
    const saved = await rootStore.storage.getObject(this.#key);
    if (saved?.id > 0 && this.model === first)
      runInAction(() => {
        this.model = PacketModel.fromJson(saved);
      });
  }

  /**
   * Loads the packet's current state. Only one request runs at a time; all calls made meanwhile share the
   * next one.
   */
  refresh(): Promise<PacketModel> {
    this.#next ??= this.#load();
    return this.#next;
  }

  async #load() {
    await ignoreFailure(this.#currentRequest);
    this.#currentRequest = this.#next;
    this.#next = undefined;
    const { id, stadium_id } = this.model;
    const { data } = await ifSameUser(redPacketService.getRedPacketInfo(id, stadium_id));
    return this.#save(PacketModel.fromJson(data));
  }

  #save(model: PacketModel) {
    runInAction(() => {
      this.model = model;
    });
    rootStore.storage.set(this.#key, model);
    return model;
  }

  /**
   * Marks the packet as opened if the player has received their share, or if nobody can receive one any more.
   * A packet for another player stays closed.
   */
  markOpened(userId: number) {
    const { model } = this;
    if (!model.enableOpen)
      this.#save(PacketModel.fromJson({ ...model, is_opened: Number(model.isFor(userId)) }));
  }
}

/** Keeps the state of the packets in chats, because scrolling unmounts the rows that show them. */
export class RedPacketStore extends Base {
  readonly #packets = new Map<number, SharedPacket>();
  readonly #seenMessages = new Set<string>();

  /** Returns the shared state of the packet that a chat message describes. */
  packet(record: unknown): SharedPacket {
    const model = PacketModel.fromJson(record);
    const packet = this.#packets.get(model.id) ?? new SharedPacket(model);
    this.#packets.set(model.id, packet);
    return packet;
  }

  /** Reloads a packet when a new message says that a player has received a share. */
  refreshOnReceipt({ localId, attrs }: ImMessage) {
    if (this.#seenMessages.has(localId)) return;
    this.#seenMessages.add(localId);
    const packet = this.#packets.get(PacketModel.fromJson(attrs.extra_data).id);
    if (packet) ignoreFailure(packet.refresh());
  }

  resetUser() {
    this.#packets.clear();
    this.#seenMessages.clear();
  }
}
