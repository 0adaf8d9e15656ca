import { Base } from 'kovan-state/Base';
import { currentScope, inScope } from 'kovan-state/scope';
import { observable, runInAction } from 'mobx';
import type { EquipmentRecord } from './types';

interface Command<Row, Data> {
  /** One runs at a time under each name. */
  name: string;
  /** Asked before and after: a list that was read meanwhile has the record anew. */
  find: () => Row | undefined;
  send: (record: Row) => Promise<{ data: Data }>;
  /** What the record is once the command has succeeded, and not before. */
  makes: Partial<Row>;
}

export const isOurs = (record?: EquipmentRecord): record is EquipmentRecord =>
  record !== undefined && Number(record.stadium_id) === Number(currentScope().venue);

/** A command to one venue's equipment holds up none to another's. */
const runOf = (name: string) => `${name} ${currentScope().venue}`;

export const busyText = '正在处理中，请勿再次操作';

/** Switches equipment of the current venue, and of no other. */
export class EquipmentBase extends Base {
  /** The id of what a command is on its way to. */
  @observable accessor commanded: number | undefined;

  protected isCommanding(name: string): boolean {
    return this.loading(runOf(name));
  }

  /** Says at once that the command was sent, and then whether it worked. */
  protected command<Row extends EquipmentRecord, Data>(given: Command<Row, Data>): Promise<Data> {
    const { name, find, send, makes } = given;
    const record = find();
    if (!isOurs(record)) return this.rejectWith('设备未找到');
    return this.sendTo(record.id, name, async () => {
      const { data } = await inScope(send(record));
      runInAction(() => Object.assign(find() ?? record, makes));
      return data;
    });
  }

  protected sendTo<Data>(id: number, name: string, send: () => Promise<Data>): Promise<Data> {
    return this.fetchWith(runOf(name), {
      message: '正在处理中...',
      busyText,
      callback: async () => {
        this.commanded = id;
        try {
          return await send().catch(this.rejectWith);
        } finally {
          if (this.commanded === id) this.commanded = undefined;
        }
      },
    });
  }
}
