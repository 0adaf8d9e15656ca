import { inScope } from 'kovan-state/scope';
import { unlessRefused } from 'kovan-util/apiResult';
import { now } from 'kovan-util/clock';
import {
  EQUIPMENT_COMMON_LIGHT,
  EQUIPMENT_DOOR,
  EQUIPMENT_OPEN_LAMP,
  EQUIPMENT_TOGGLE_PLAY_CTRL,
} from 'kovan-util/constants';
import { Failure, quietly } from 'kovan-util/failure';
import { computed, observable, observableRef, runInAction } from 'mobx';
import { billService } from '../orders/billService';
import { EquipmentBase, isOurs, withVenue } from './EquipmentBase';
import { equipmentApi } from './equipmentApi';
import { getSeconds, lightKey, type Prompt, promptOf } from './opening';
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
  @computed get play_contrl_list(): EquipmentSub[] {
    return this.#of(EQUIPMENT_TOGGLE_PLAY_CTRL);
  }
  @computed get common_light_list(): EquipmentSub[] {
    return this.#of(EQUIPMENT_COMMON_LIGHT);
  }

  /** Among the venue's lights of all kinds. */
  lightById(id?: number | string): EquipmentSub | undefined {
    return [...this.open_lamp_list, ...this.common_light_list].find(
      (light) => Number(light.id) === Number(id) && isOurs(light),
    );
  }

  /** Who asks while an answer is on its way gets the same one. */
  fetchList(kind: number): Promise<{ data: EquipmentRow[] }> {
    const known = this.#loads.get(kind);
    if (known) return known;
    const isNewest = () => this.#loads.get(kind) === load;
    const asked = equipmentApi.getStadiumSubEquipmentList(this.rootStore.stadium.info.id, kind);
    const load: Promise<{ data: EquipmentRow[] }> = inScope(asked).then((reply) => {
      // A place may have lost its device.
      const rows = (reply.data ?? []).filter((row) => row.equipment_sub?.id);
      const data = rows.map((row) => ({ ...row, equipment_sub: withVenue(row.equipment_sub) }));
      if (isNewest())
        runInAction(() => {
          Object.assign(this.rows, { [kind]: data });
          this.unread = undefined;
        });
      return { data };
    });
    this.#loads.set(kind, load);
    const end = () => isNewest() && this.#loads.delete(kind);
    load.then(end, end);
    return load;
  }

  /** Asks only while it isn't known whether there is one. */
  async needGate(): Promise<EquipmentSub | undefined> {
    if (!this.rows[EQUIPMENT_DOOR]) await this.fetchList(EQUIPMENT_DOOR);
    return this.gate;
  }

  fetchAllList() {
    return Promise.all(kinds.map((kind) => quietly(this.fetchList(kind))));
  }

  isLit(id: number): boolean {
    return Number(this.lightById(id)?.status) > 0;
  }

  toggleOpenLamp(id: number, isOn = !this.isLit(id)) {
    return this.#toggleLight(EQUIPMENT_OPEN_LAMP, id, isOn);
  }
  toggleCommonLight(id: number, isOn = !this.isLit(id)) {
    return this.#toggleLight(EQUIPMENT_COMMON_LIGHT, id, isOn);
  }

  /** Switches what serves a court, such as its light, among `records` of one kind. */
  toggle(records: EquipmentSub[], groundId: number) {
    const onGround = (all: EquipmentSub[]) => all.find((one) => Number(one.ground_id) === Number(groundId));
    const record = onGround(records);
    const kind = Number(record?.type);
    if (kind === EQUIPMENT_DOOR && this.is_gate_keep) return this.rejectWith('当前处于常开,请先关闭常开');
    const status = Number(!(Number(record?.status) > 0));
    const post =
      kind === EQUIPMENT_TOGGLE_PLAY_CTRL
        ? equipmentApi.postStadiumGroundUpDownControl
        : equipmentApi.postStadiumGroundLightControl;
    return this.command({
      name: 'toggle',
      find: () => onGround(this.#of(kind)) ?? record,
      send: ({ stadium_id }) => post(stadium_id, groundId, kind, status),
      makes: { status },
      read: () => this.#readAnew(kind),
    });
  }
  /** No screen lists these devices, so that they may still have to be read. */
  async togglePlayControl(groundId = 0) {
    const kind = EQUIPMENT_TOGGLE_PLAY_CTRL;
    if (!this.rows[kind]) await this.fetchList(kind).catch(this.rejectWith);
    return this.toggle(this.play_contrl_list, groundId);
  }

  #toggleLight(kind: number, id: number, isOn: boolean) {
    return this.command({
      name: 'toggleBySubId',
      find: () => this.lightById(id),
      send: () => equipmentApi.postSubEquipmentControl(id, isOn),
      makes: { status: Number(isOn) },
      read: () => this.#readAnew(kind),
    });
  }

  /** Before a court light is switched, or with the id 0 all of them. Nothing to say means that it may be. */
  checkGroundLight(id: number, isOn: boolean): Promise<Prompt | undefined> {
    if (id && !this.lightById(id)) return this.rejectWith('设备未找到');
    const command = { stadium_id: this.rootStore.stadium.info.id, sub_id: id, op: Number(isOn) };
    return this.ask(id, 'getSubEquipmentOperationCheck', async () => {
      try {
        await inScope(equipmentApi.getSubEquipmentOperationCheck(command));
      } catch (cause) {
        const prompt = promptOf(Failure.from(cause));
        if (prompt) return prompt;
        throw cause;
      }
    });
  }

  /** After that check, unless `before` says why not. */
  switchGroundLight(id: number, isOn: boolean, duration = '', before?: () => unknown) {
    const post = isOn ? billService.postOpenGround : billService.postCloseGround;
    const command = { stadium_id: this.rootStore.stadium.info.id, id, from_source: 1, duration };
    return this.commandTo(id, 'postOpenGround', {
      before,
      done: '操作成功',
      send: () => post(command),
      after: ({ data }) => {
        const ids = (data ?? []).map(Number);
        runInAction(() => {
          for (const light of this.open_lamp_list)
            if (ids.includes(Number(light.id))) light.status = Number(isOn);
        });
        for (const one of ids) getSeconds(lightKey(one), isOn ? now().unix() : 0);
      },
      reload: () => this.readAgain(() => this.#readAnew(EQUIPMENT_OPEN_LAMP)),
    });
  }

  updateDesc(id: number, desc: string) {
    return this.command({
      name: 'updateDesc',
      find: () => this.lightById(id),
      send: () => equipmentApi.postUpdateSubEquipmentDesc(id, desc),
      makes: { description: desc },
      read: () => this.#readAnew(EQUIPMENT_COMMON_LIGHT),
    });
  }

  /** After a switch: an answer that was asked for before it may tell the old state. */
  #readAnew(kind: number) {
    this.#loads.delete(kind);
    return this.fetchList(kind);
  }

  /** A command to the gate is under way; it answers slowly. */
  get operating(): boolean {
    return this.isCommanding('gate');
  }

  /** `closesAgain`: by itself, a moment later. */
  #commandGate(
    send: (venueId?: number) => Promise<{ data: unknown }>,
    makes: Partial<EquipmentSub>,
    done?: string,
    closesAgain = false,
  ) {
    return this.command({
      name: 'gate',
      find: () => this.gate,
      send: ({ stadium_id }) => send(stadium_id),
      makes,
      done,
      read: async (hasWorked) => {
        clearTimeout(this.#closing);
        this.#closing = undefined;
        // A list that was asked for before may tell the old state.
        this.#loads.delete(EQUIPMENT_DOOR);
        // The gate takes a moment to report what it has done.
        if (!hasWorked) await this.fetchList(EQUIPMENT_DOOR);
        if (closesAgain) this.#closing = setTimeout(this.#showClosed, opensFor);
      },
    });
  }

  #showClosed = () => {
    this.#closing = undefined;
    if (this.gate && !this.is_gate_keep) runInAction(() => Object.assign(this.gate!, { status: closed }));
  };

  openGate(done?: string) {
    const closesAgain = Number(this.gate?.status) === closed || this.#closing !== undefined;
    return this.#commandGate(equipmentApi.postStadiumGateOpen, { status: open }, done, closesAgain);
  }

  toggleKeepGate(keepsOpen: boolean, done?: string) {
    return keepsOpen
      ? this.#commandGate(equipmentApi.postStadiumGateKeepOpen, { status: open, status_keep: 1 }, done)
      : this.#commandGate(equipmentApi.postStadiumGateClose, { status: closed, status_keep: 0 }, done);
  }

  /** What can be done at the gate now. The camera view asks for it again and again, so a failure says nothing. */
  async getStadiumGateStatus(): Promise<GateButtonStatus> {
    const gate = await this.needGate();
    if (!gate) throw new Failure('设备未找到');
    const { data } = await inScope(equipmentApi.getStadiumGateStatus(gate.stadium_id));
    this.gate_btn_status = data ?? {};
    return this.gate_btn_status;
  }

  closeAlarm(done?: string) {
    return this.command({
      name: 'closeAlarm',
      done,
      find: () => this.gate,
      send: ({ stadium_id }) => equipmentApi.postCloseAlarm(stadium_id),
      makes: {},
    });
  }

  async fetchStadiumSettingGateCanControl() {
    this.can_control = false;
    const asked = equipmentApi.getStadiumSettingGateCanControl(this.rootStore.stadium.info.id);
    const { data } = await inScope(unlessRefused(asked));
    this.can_control = Number(data) === 1;
  }

  resetVenue() {
    clearTimeout(this.#closing);
    this.#closing = undefined;
    this.#loads.clear();
    this.rows = {};
    this.can_control = false;
    this.gate_btn_status = {};
    this.unread = undefined;
  }
}
