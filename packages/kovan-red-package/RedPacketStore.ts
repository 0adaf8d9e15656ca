import type { ImMessage } from 'kovan-chat-helper/types';
import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { forUser } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { observableRef, runInAction } from 'mobx';
import { PacketModel } from './PacketModel';
import { redPacketService } from './service';

declare module 'kovan-state/rootStore' {
  interface Stores {
    redPackets: RedPacketStore;
  }
}

/** A packet as all its bubbles show it. */
export class SharedPacket {
  @observableRef accessor model: PacketModel;
  #running: Promise<unknown> | undefined;
  #next: Promise<PacketModel> | undefined;

  constructor(model: PacketModel) {
    this.model = model;
    this.#recall(model);
  }

  get #key() {
    return `${this.model.id}redPacketInfo`;
  }

  /** A message tells how the packet was when it was given; the device, how it was when it was last seen. */
  async #recall(first: PacketModel) {
    const kept = await rootStore.storage.getObject(this.#key);
    if (kept?.id > 0 && this.model === first)
      runInAction(() => {
        this.model = PacketModel.fromJson(kept);
      });
  }

  /** However many ask at once, one request runs at a time, and one more answers all who asked meanwhile. */
  refresh(): Promise<PacketModel> {
    this.#next ??= this.#ask();
    return this.#next;
  }

  async #ask() {
    await quietly(this.#running);
    this.#running = this.#next;
    this.#next = undefined;
    const { id, stadium_id } = this.model;
    const { data } = await forUser(redPacketService.getRedPacketInfo(id, stadium_id));
    return this.#keep(PacketModel.fromJson(data));
  }

  #keep(model: PacketModel) {
    runInAction(() => {
      this.model = model;
    });
    rootStore.storage.set(this.#key, model);
    return model;
  }

  /** A player who finds nothing left in it has opened it too; what is for somebody else stays closed. */
  noteLook(userId: number) {
    const { model } = this;
    if (!model.enableOpen)
      this.#keep(PacketModel.fromJson({ ...model, is_opened: Number(model.isFor(userId)) }));
  }
}

/** The packets in the chats. Rows come and go while one scrolls, so what they know of a packet lies here. */
export class RedPacketStore extends Base {
  readonly #packets = new Map<number, SharedPacket>();
  readonly #heard = new Set<string>();

  /** By the record in its message. */
  packet(record: unknown): SharedPacket {
    const model = PacketModel.fromJson(record);
    const packet = this.#packets.get(model.id) ?? new SharedPacket(model);
    this.#packets.set(model.id, packet);
    return packet;
  }

  /** Somebody has just received a share. */
  noteReceipt({ localId, attrs }: ImMessage) {
    if (this.#heard.has(localId)) return;
    this.#heard.add(localId);
    const packet = this.#packets.get(PacketModel.fromJson(attrs.extra_data).id);
    if (packet) quietly(packet.refresh());
  }

  resetUser() {
    this.#packets.clear();
    this.#heard.clear();
  }
}
