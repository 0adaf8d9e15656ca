import { Base } from 'kovan-state/Base';
import type { Change } from 'kovan-state/change';
import { currentScope, whileHere } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import { observable, observableRef, runInAction } from 'mobx';
import { venueOf } from '../ofVenue';
import type { EquipmentRecord } from './types';

interface Command<Row, Data> {
  /** One runs at a time under each name. */
  name: string;
  /** Asked before and after: a list that was read meanwhile has the record anew. */
  find: () => Row | undefined;
  send: (record: Row) => Promise<{ data: Data }>;
  /** What the record is once the command has succeeded, and not before. */
  makes: Partial<Row>;
  /** Reads the equipment's state again. Only that tells what a command without an answer has done. */
  read?: (hasWorked: boolean) => unknown;
  /** Shown when it has worked. */
  done?: string;
}

export const isOurs = (record?: EquipmentRecord): record is EquipmentRecord =>
  record !== undefined && Number(record.stadium_id) === Number(currentScope().venue);

/** A record that names no venue is of the one whose list it came in. */
export const withVenue = <Row extends EquipmentRecord>(record: Row): Row => ({
  ...record,
  stadium_id: venueOf(record),
});

/** A command to one venue's equipment holds up none to another's. */
const runOf = (name: string) => `${name} ${currentScope().venue}`;

const message = '正在处理中...';

/** Switches equipment of the current venue, and of no other. */
export class EquipmentBase extends Base {
  /** The id of what a command is on its way to. */
  @observable accessor commanded: number | undefined;
  /** Why the state that shows may be wrong: after a command it couldn't be read again. */
  @observableRef accessor unread: Failure | undefined;

  protected isCommanding(name: string): boolean {
    return this.loading(runOf(name));
  }

  /** Says at once that the command was sent, and then whether it worked. */
  protected command<Row extends EquipmentRecord, Data>(given: Command<Row, Data>): Promise<Data> {
    const { name, find, send, makes, read, done } = given;
    const record = find();
    if (!isOurs(record)) return this.rejectWith('设备未找到');
    let hasWorked = false;
    return this.commandTo(record.id, name, {
      done,
      send: async () => (await send(record)).data,
      after: () => {
        hasWorked = true;
        const present = find();
        runInAction(() => Object.assign(present?.id === record.id ? present : record, makes));
      },
      reload: () => isOurs(record) && this.readAgain(() => read?.(hasWorked)),
    });
  }

  protected commandTo<Data>(id: number, name: string, { send, ...change }: Change<Data>): Promise<Data> {
    return this.sendChange(runOf(name), { message, ...change, send: () => this.#reach(id, send) });
  }

  /** Asks the servers whether a command may be sent, until the screen is left. */
  protected ask<Data>(id: number, name: string, question: () => Promise<Data>): Promise<Data> {
    const callback = () => whileHere(this.#reach(id, question)).catch(this.rejectWith);
    return this.fetchWith(runOf(name), { message, callback });
  }

  protected async readAgain(read: () => unknown) {
    try {
      await read();
    } catch (cause) {
      const failure = Failure.from(cause);
      if (!failure.stale) this.unread = failure;
    }
  }

  async #reach<Data>(id: number, send: () => Promise<Data>): Promise<Data> {
    this.commanded = id;
    try {
      return await send();
    } finally {
      if (this.commanded === id) this.commanded = undefined;
    }
  }
}
