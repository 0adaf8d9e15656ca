import { inScope } from 'kovan-state/scope';
import { EQUIPMENT_COMMON_LIGHT, EQUIPMENT_DOOR, EQUIPMENT_OPEN_LAMP } from 'kovan-util/constants';
import { Failure, quietly } from 'kovan-util/failure';
import { computed, observable, observableRef, runInAction } from 'mobx';
import { EquipmentBase } from './EquipmentBase';
import { equipmentApi } from './equipmentApi';
import type { EquipmentRow, EquipmentSub, GateButtonStatus } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    equipmentSub: EquipmentSubStore;
  }
}

const kinds = [EQUIPMENT_DOOR, EQUIPMENT_OPEN_LAMP, EQUIPMENT_COMMON_LIGHT];

const [open, closed] = [0, 1];

/** The gate closes by itself after that time. */
const opensFor = 5000;

/** The gate and the lights of the current venue. */
export class EquipmentSubStore extends EquipmentBase {
  /** By kind; nothing while it isn't known. */
  @observable accessor rows: Record<number, EquipmentRow[]> = {};
  /** The servers let the app control the gate. */
  @observable accessor can_control = false;
  @observableRef accessor gate_btn_status: GateButtonStatus = {};
  readonly #loads = new Map<number, Promise<{ data: EquipmentRow[] }>>();
  #closing: ReturnType<typeof setTimeout> | undefined;

  #of = (kind: number): EquipmentSub[] => this.rows[kind]?.map((row) => row.equipment_sub) ?? [];

  @computed get gate(): EquipmentSub | undefined {
    return this.#of(EQUIPMENT_DOOR)[0];
  }
  @computed get is_gate_keep(): boolean {
    return Number(this.gate?.status_keep) > 0 && Number(this.gate?.status) === open;
  }
  @computed get open_lamp_list(): EquipmentSub[] {
    return this.#of(EQUIPMENT_OPEN_LAMP);
  }
  @computed get common_light_list(): EquipmentSub[] {
    return this.#of(EQUIPMENT_COMMON_LIGHT);
  }

  /** Among the lights of all kinds. */
  lightById(id?: number | string): EquipmentSub | undefined {
    return [...this.open_lamp_list, ...this.common_light_list].find(
      (light) => Number(light.id) === Number(id),
    );
  }

  /** Who asks while an answer is on its way gets the same one. */
  fetchList(kind: number): Promise<{ data: EquipmentRow[] }> {
    const known = this.#loads.get(kind);
    if (known) return known;
    const isNewest = () => this.#loads.get(kind) === load;
    const asked = equipmentApi.getStadiumSubEquipmentList(this.rootStore.stadium.info.id, kind);
    const load: Promise<{ data: EquipmentRow[] }> = inScope(asked).then((reply) => {
      const data = reply.data ?? [];
      if (isNewest()) runInAction(() => Object.assign(this.rows, { [kind]: data }));
      return { data };
    });
    this.#loads.set(kind, load);
    const end = () => isNewest() && this.#loads.delete(kind);
    load.then(end, end);
    return load;
  }

  fetchAllList() {
    return Promise.all(kinds.map((kind) => quietly(this.fetchList(kind))));
  }

  toggleOpenLamp(id: number) {
    return this.#toggleLight(EQUIPMENT_OPEN_LAMP, id);
  }
  toggleCommonLight(id: number) {
    return this.#toggleLight(EQUIPMENT_COMMON_LIGHT, id);
  }

  async #toggleLight(kind: number, id: number) {
    const find = () => this.lightById(id);
    const isOn = Number(find()?.status) > 0;
    const data = await this.command({
      name: 'toggleBySubId',
      find,
      send: () => equipmentApi.postSubEquipmentControl(id, !isOn),
      makes: { status: Number(!isOn) },
    });
    quietly(this.#readAnew(kind));
    return data;
  }

  /** After a switch: an answer that was asked for before it may tell the old state. */
  #readAnew(kind: number) {
    this.#loads.delete(kind);
    return this.fetchList(kind);
  }

  /** A command to the gate is under way; it answers slowly. */
  get operating(): boolean {
    return this.loading('gate');
  }

  async #commandGate(send: (venueId?: number) => Promise<{ data: unknown }>, makes: Partial<EquipmentSub>) {
    const data = await this.command({
      name: 'gate',
      find: () => this.gate,
      send: ({ stadium_id }) => send(stadium_id),
      makes,
    });
    clearTimeout(this.#closing);
    this.#closing = undefined;
    return data;
  }

  #closeGate = () => this.#commandGate(equipmentApi.postStadiumGateClose, { status: closed, status_keep: 0 });

  /** Opens the gate, which closes by itself a moment later. */
  async openGate() {
    const { gate } = this;
    const closesAgain = Number(gate?.status) === closed || this.#closing !== undefined;
    const data = await this.#commandGate(equipmentApi.postStadiumGateOpen, { status: open });
    if (closesAgain)
      this.#closing = setTimeout(() => {
        this.#closing = undefined;
        if (this.gate?.id === gate?.id) runInAction(() => Object.assign(this.gate!, { status: closed }));
      }, opensFor);
    return data;
  }

  toggleKeepGate(keepsOpen: boolean) {
    if (!keepsOpen) return this.#closeGate();
    return this.#commandGate(equipmentApi.postStadiumGateKeepOpen, { status: open, status_keep: 1 });
  }

  /** What can be done at the gate now. The camera view asks for it again and again, so a failure says nothing. */
  async getStadiumGateStatus(): Promise<GateButtonStatus> {
    if (!this.gate) throw new Failure('设备未找到');
    const { data } = await inScope(equipmentApi.getStadiumGateStatus(this.gate.stadium_id));
    this.gate_btn_status = data ?? {};
    return this.gate_btn_status;
  }

  closeAlarm() {
    return this.command({
      name: 'closeAlarm',
      find: () => this.gate,
      send: ({ stadium_id }) => equipmentApi.postCloseAlarm(stadium_id),
      makes: {},
    });
  }

  async fetchStadiumSettingGateCanControl() {
    this.can_control = false;
    const asked = equipmentApi.getStadiumSettingGateCanControl(this.rootStore.stadium.info.id);
    const { data } = await inScope(asked);
    this.can_control = Number(data) === 1;
  }

  resetVenue() {
    clearTimeout(this.#closing);
    this.#closing = undefined;
    this.#loads.clear();
    this.rows = {};
    this.can_control = false;
    this.gate_btn_status = {};
  }
}
