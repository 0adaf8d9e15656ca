import { confirm } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import { saving } from 'kovan-state/catchUp';
import type { Change } from 'kovan-state/change';
import { findRow } from 'kovan-state/findRow';
import { newRowGuard, type RepeatGuard } from 'kovan-state/repeatGuard';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { observable, observableRef, runInAction } from 'mobx';
import { equipmentApi } from '@/stores/equipment/equipmentApi';
import type { TimerRecord } from '@/stores/equipment/types';
import { TimerDraft } from './TimerDraft';

/** Values of `time_type`: a timer either switches a court light on and off, or keeps a street light off. */
export const timerTypes = { lights: 1, off: 2 };

const switching = (id: number) => `updateStatus ${id}`;

export class LightTimers extends Base {
  /** The timers, or `undefined` until they have loaded. */
  @observable accessor rows: TimerRecord[] | undefined;
  @observableRef accessor failure: Failure | undefined;
  /** Whether the manager is marking timers for deletion. */
  @observable accessor is_delete = false;
  @observable accessor delete_ids: number[] = [];
  #requestId = 0;

  constructor(
    readonly lightId: number,
    readonly time_type: number,
  ) {
    super();
  }

  /** The timers that aren't marked for deletion. */
  get visibleTimers(): TimerRecord[] {
    return (this.rows ?? []).filter(({ id }) => !this.delete_ids.includes(id));
  }

  async fetchList() {
    const requestId = ++this.#requestId;
    const isNewest = () => requestId === this.#requestId;
    this.failure = undefined;
    try {
      const request = ifSameVenue(equipmentApi.getStadiumLightCtrolList(this.lightId));
      const { data } = await ifUnchanged(isNewest, request);
      const timers = data ?? [];
      runInAction(() => {
        this.rows = timers;
        this.delete_ids = this.delete_ids.filter((id) => timers.some((timer) => timer.id === id));
      });
    } catch (cause) {
      const failure = Failure.from(cause);
      if (!failure.stale) this.failure = failure;
    }
  }

  async submit(draft: TimerDraft) {
    if (draft.fault) return this.rejectWith(draft.fault);
    const id = Number(draft.timer?.id);
    const { venue: stadium_id } = currentScope();
    const fields = () => ({ ...draft.fields, stadium_id, equipment_sub_id: this.lightId });
    const { getStadiumLightCtrolList, postStadiumLightCtrolUpdate, postStadiumLightCtrolAdd } = equipmentApi;
    const post = () =>
      id
        ? postStadiumLightCtrolUpdate({ id, ...fields() })
        : postStadiumLightCtrolAdd({ ...fields(), status: 1, time_type: this.time_type });
    await this.#change('submit', {
      before: () => !id || draft.catchUp(findRow(id, () => getStadiumLightCtrolList(this.lightId))),
      send: () => saving(draft, draft.data, post()),
      successText: '保存成功',
      repeatGuard: id ? undefined : this.#once(draft.key),
    });
  }

  #once(key: string): RepeatGuard {
    return {
      key: `timer ${this.lightId} ${key}`,
      action: '添加',
      shownIn: '定时设置',
      ...newRowGuard(
        () => equipmentApi.getStadiumLightCtrolList(this.lightId),
        (timer) => new TimerDraft(timer).key === key,
      ),
    };
  }

  async updateStatus({ id, status: oldStatus }: TimerRecord) {
    const status = Number(!(Number(oldStatus) > 0));
    if (!(await confirm({ title: `确定${status ? '开启' : '关闭'}定时？` }))) return;
    await this.#change(switching(id), {
      successText: '更新成功',
      send: () =>
        equipmentApi.postStadiumLightCtrolUpdateStatus({ id, stadium_id: currentScope().venue, status }),
      onSuccess: () =>
        runInAction(() => Object.assign(this.rows?.find((timer) => timer.id === id) ?? {}, { status })),
    });
  }

  isSwitching(id: number) {
    return this.loading(switching(id));
  }

  showDelete() {
    this.is_delete = true;
  }

  addDeleteId(id: number) {
    this.delete_ids.push(id);
  }

  cancelDelete() {
    this.is_delete = false;
    this.delete_ids = [];
  }

  async submitDelete() {
    if (!this.delete_ids.length) return this.rejectWith('请选择要删除的定时');
    if (!(await confirm({ title: '确定删除设置的定时？', danger: true }))) return;
    // Delete the last marked timer first. Each timer is unmarked once it is deleted: if a deletion fails, the
    // rest stay marked.
    await this.#delete([...this.delete_ids].reverse());
    this.cancelDelete();
  }

  async onDelete(id: number) {
    if (!(await confirm({ title: '确定删除该定时设置', danger: true }))) return false;
    await this.#delete([id]);
    return true;
  }

  #delete(ids: number[]) {
    return this.#change('delete', {
      successText: '删除成功',
      send: async () => {
        for (const id of ids) {
          await equipmentApi.postStadiumLightCtrolDelete(id);
          runInAction(() => {
            this.rows = this.rows?.filter((timer) => timer.id !== id);
            this.delete_ids = this.delete_ids.filter((other) => other !== id);
          });
        }
      },
    });
  }

  /**
   * Sends a change. Rejects if the light isn't in the list any more, for example after a switch to another
   * venue.
   */
  #change(name: string, change: Change<unknown>) {
    if (!rootStore.equipmentSub.lightById(this.lightId)) return this.rejectWith('设备未找到');
    return this.sendChange(name, { message: '正在处理中...', reload: this.fetchList, ...change });
  }
}
