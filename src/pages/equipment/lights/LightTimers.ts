import { confirm } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import { saving } from 'kovan-state/catchUp';
import type { Change } from 'kovan-state/change';
import { addedTo, type Once } from 'kovan-state/doubts';
import { findRow } from 'kovan-state/findRow';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { observable, observableRef, runInAction } from 'mobx';
import { equipmentApi } from '@/stores/equipment/equipmentApi';
import type { TimerRecord } from '@/stores/equipment/types';
import { TimerDraft } from './TimerDraft';

/** What a timer does: it switches a court light on and off, or keeps a street light off. */
export const timerTypes = { lights: 1, off: 2 };

const switching = (id: number) => `updateStatus ${id}`;

/** The timers of one light. */
export class LightTimers extends Base {
  /** Nothing while they aren't known. */
  @observable accessor timers: TimerRecord[] | undefined;
  @observableRef accessor failure: Failure | undefined;
  /** Timers are being marked, to be deleted together. */
  @observable accessor is_delete = false;
  @observable accessor delete_ids: number[] = [];
  #turn = 0;

  constructor(
    readonly lightId: number,
    readonly time_type: number,
  ) {
    super();
  }

  /** Those that aren't marked. */
  get shown(): TimerRecord[] {
    return (this.timers ?? []).filter(({ id }) => !this.delete_ids.includes(id));
  }

  async fetchList() {
    const turn = ++this.#turn;
    const isNewest = () => turn === this.#turn;
    this.failure = undefined;
    try {
      const asked = inScope(equipmentApi.getStadiumLightCtrolList(this.lightId));
      const { data } = await whileAsked(isNewest, asked);
      const timers = data ?? [];
      runInAction(() => {
        this.timers = timers;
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
      done: '保存成功',
      once: id ? undefined : this.#once(draft.key),
    });
  }

  #once(key: string): Once {
    return {
      of: `timer ${this.lightId} ${key}`,
      act: '添加',
      records: '定时设置',
      ...addedTo(
        () => equipmentApi.getStadiumLightCtrolList(this.lightId),
        (timer) => new TimerDraft(timer).key === key,
      ),
    };
  }

  async updateStatus({ id, status: former }: TimerRecord) {
    const status = Number(!(Number(former) > 0));
    if (!(await confirm({ title: `确定${status ? '开启' : '关闭'}定时？` }))) return;
    await this.#change(switching(id), {
      done: '更新成功',
      send: () =>
        equipmentApi.postStadiumLightCtrolUpdateStatus({ id, stadium_id: currentScope().venue, status }),
      after: () =>
        runInAction(() => Object.assign(this.timers?.find((timer) => timer.id === id) ?? {}, { status })),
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
    // The last marked first. When one fails, those before it are gone and only the others stay marked.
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
      done: '删除成功',
      send: async () => {
        for (const id of ids) {
          await equipmentApi.postStadiumLightCtrolDelete(id);
          runInAction(() => {
            this.timers = this.timers?.filter((timer) => timer.id !== id);
            this.delete_ids = this.delete_ids.filter((other) => other !== id);
          });
        }
      },
    });
  }

  /** The light may belong to a venue that is no longer the current one. */
  #change(name: string, change: Change<unknown>) {
    if (!rootStore.equipmentSub.lightById(this.lightId)) return this.rejectWith('设备未找到');
    return this.sendChange(name, { message: '正在处理中...', reload: this.fetchList, ...change });
  }
}
