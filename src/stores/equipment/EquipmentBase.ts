import { Base } from 'kovan-state/Base';
import type { Change } from 'kovan-state/change';
import { currentScope, ifSameScreen } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import { observable, observableRef, runInAction } from 'mobx';
import { venueIdOf } from '../venueParams';
import type { EquipmentRecord } from './types';

interface Command<Row, Data> {
  /** Only one command with the same name runs at a time. */
  name: string;
  /**
   * Returns the equipment's record from the loaded list. Called before and after the request, because the
   * list may have been reloaded with new objects meanwhile.
   */
  find: () => Row | undefined;
  send: (record: Row) => Promise<{ data: Data }>;
  /** Fields to set in the record once the command has succeeded. */
  changes: Partial<Row>;
  /**
   * Reloads the equipment's state, even after a failure: if the response was lost, this is the only way to
   * find out whether the command worked.
   */
  read?: (hasSucceeded: boolean) => unknown;
  successText?: string;
}

export const isOfCurrentVenue = (record?: EquipmentRecord): record is EquipmentRecord =>
  record !== undefined && Number(record.stadium_id) === Number(currentScope().venue);

/**
 * Sets the current venue's id in a record that has no venue id, because the record comes from that venue's
 * list.
 */
export const withVenueId = <Row extends EquipmentRecord>(record: Row): Row => ({
  ...record,
  stadium_id: venueIdOf(record),
});

/**
 * Returns the name under which a command runs. It contains the venue's id, so that a running command doesn't
 * block commands to another venue's equipment.
 */
const runName = (name: string) => `${name} ${currentScope().venue}`;

const message = '正在处理中...';

/**
 * Base class of the stores that control the current venue's equipment. Commands to other venues' equipment
 * are rejected.
 */
export class EquipmentBase extends Base {
  /** Id of the equipment to which a command is being sent. */
  @observable accessor commandedId: number | undefined;
  /**
   * Why the equipment's state couldn't be reloaded after a command. While this is set, the displayed state
   * may be wrong.
   */
  @observableRef accessor reloadFailure: Failure | undefined;

  protected isCommanding(name: string): boolean {
    return this.loading(runName(name));
  }

  /** Sends a command. Shows immediately that it is being sent, and afterwards whether it worked. */
  protected command<Row extends EquipmentRecord, Data>(options: Command<Row, Data>): Promise<Data> {
    const { name, find, send, changes, read, successText } = options;
    const record = find();
    if (!isOfCurrentVenue(record)) return this.rejectWith('设备未找到');
    let hasSucceeded = false;
    return this.commandTo(record.id, name, {
      successText,
      send: async () => (await send(record)).data,
      onSuccess: () => {
        hasSucceeded = true;
        const currentRecord = find();
        runInAction(() => Object.assign(currentRecord?.id === record.id ? currentRecord : record, changes));
      },
      reload: () => isOfCurrentVenue(record) && this.reloadState(() => read?.(hasSucceeded)),
    });
  }

  protected commandTo<Data>(id: number, name: string, { send, ...change }: Change<Data>): Promise<Data> {
    return this.sendChange(runName(name), { message, ...change, send: () => this.#sendTo(id, send) });
  }

  /**
   * Asks the servers whether a command may be sent. Rejects without a message if the manager leaves the
   * screen.
   */
  protected checkCommand<Data>(id: number, name: string, sendCheck: () => Promise<Data>): Promise<Data> {
    const callback = () => ifSameScreen(this.#sendTo(id, sendCheck)).catch(this.rejectWith);
    return this.fetchWith(runName(name), { message, callback });
  }

  protected async reloadState(read: () => unknown) {
    try {
      await read();
    } catch (cause) {
      const failure = Failure.from(cause);
      if (!failure.stale) this.reloadFailure = failure;
    }
  }

  async #sendTo<Data>(id: number, send: () => Promise<Data>): Promise<Data> {
    this.commandedId = id;
    try {
      return await send();
    } finally {
      if (this.commandedId === id) this.commandedId = undefined;
    }
  }
}
