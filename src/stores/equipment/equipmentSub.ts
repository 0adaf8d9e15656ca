import { ifSameVenue } from 'kovan-state/scope';
import { nullIfRefused } from 'kovan-util/apiResult';
import { now } from 'kovan-util/clock';
import {
  EQUIPMENT_COMMON_LIGHT,
  EQUIPMENT_DOOR,
  EQUIPMENT_OPEN_LAMP,
  EQUIPMENT_TOGGLE_PLAY_CTRL,
} from 'kovan-util/constants';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { computed, observable, observableRef, runInAction } from 'mobx';
import { billService } from '../orders/billService';
import { EquipmentBase, isOfCurrentVenue, withVenueId } from './EquipmentBase';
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

/** Time after which the door closes by itself, in milliseconds. */
const gateOpenTime = 5000;

/** The door and the lights of the current venue. */
export class EquipmentSubStore extends EquipmentBase {
  /** Equipment by kind, such as `EQUIPMENT_DOOR`. A kind is missing until it has been loaded. */
  @observable accessor rows: Record<number, EquipmentRow[]> = {};
  /** Whether the servers allow the app to control the door. */
  @observable accessor can_control = false;
  @observableRef accessor gate_btn_status: GateButtonStatus = {};
  readonly #listRequests = new Map<number, Promise<{ data: EquipmentRow[] }>>();
  #closeTimer: ReturnType<typeof setTimeout> | undefined;

  #equipmentOf = (kind: number): EquipmentSub[] => this.rows[kind]?.map((row) => row.equipment_sub) ?? [];

  @computed get gate(): EquipmentSub | undefined {
    return this.#equipmentOf(EQUIPMENT_DOOR)[0];
  }
  @computed get is_gate_keep(): boolean {
    return Number(this.gate?.status_keep) > 0 && Number(this.gate?.status) === open;
  }
  @computed get open_lamp_list(): EquipmentSub[] {
    return this.#equipmentOf(EQUIPMENT_OPEN_LAMP);
  }
  @computed get play_contrl_list(): EquipmentSub[] {
    return this.#equipmentOf(EQUIPMENT_TOGGLE_PLAY_CTRL);
  }
  @computed get common_light_list(): EquipmentSub[] {
    return this.#equipmentOf(EQUIPMENT_COMMON_LIGHT);
  }

  /** Returns the venue's light with this id, whatever its kind. */
  lightById(id?: number | string): EquipmentSub | undefined {
    return [...this.open_lamp_list, ...this.common_light_list].find(
      (light) => Number(light.id) === Number(id) && isOfCurrentVenue(light),
    );
  }

  /** Loads the equipment of one kind. Calls during a running request share its response. */
  fetchList(kind: number): Promise<{ data: EquipmentRow[] }> {
    const pending = this.#listRequests.get(kind);
    if (pending) return pending;
    const isNewest = () => this.#listRequests.get(kind) === load;
    const listRequest = equipmentApi.getStadiumSubEquipmentList(this.rootStore.stadium.info.id, kind);
    const load: Promise<{ data: EquipmentRow[] }> = ifSameVenue(listRequest).then((reply) => {
      // Skip rows whose equipment no longer exists.
      const rows = (reply.data ?? []).filter((row) => row.equipment_sub?.id);
      const data = rows.map((row) => ({ ...row, equipment_sub: withVenueId(row.equipment_sub) }));
      if (isNewest())
        runInAction(() => {
          Object.assign(this.rows, { [kind]: data });
          this.reloadFailure = undefined;
        });
      return { data };
    });
    this.#listRequests.set(kind, load);
    const end = () => isNewest() && this.#listRequests.delete(kind);
    load.then(end, end);
    return load;
  }

  /** Returns the door, if the venue has one. Only sends a request if the door hasn't been loaded yet. */
  async ensureGate(): Promise<EquipmentSub | undefined> {
    if (!this.rows[EQUIPMENT_DOOR]) await this.fetchList(EQUIPMENT_DOOR);
    return this.gate;
  }

  fetchAllList() {
    return Promise.all(kinds.map((kind) => ignoreFailure(this.fetchList(kind))));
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

  /**
   * Switches a court's equipment of one kind, such as its light, on or off. `records` contains all equipment
   * of that kind.
   */
  toggle(records: EquipmentSub[], groundId: number) {
    const findByGround = (all: EquipmentSub[]) =>
      all.find((one) => Number(one.ground_id) === Number(groundId));
    const record = findByGround(records);
    const kind = Number(record?.type);
    if (kind === EQUIPMENT_DOOR && this.is_gate_keep) return this.rejectWith('当前处于常开,请先关闭常开');
    const status = Number(!(Number(record?.status) > 0));
    const post =
      kind === EQUIPMENT_TOGGLE_PLAY_CTRL
        ? equipmentApi.postStadiumGroundUpDownControl
        : equipmentApi.postStadiumGroundLightControl;
    return this.command({
      name: 'toggle',
      find: () => findByGround(this.#equipmentOf(kind)) ?? record,
      send: ({ stadium_id }) => post(stadium_id, groundId, kind, status),
      changes: { status },
      read: () => this.#reload(kind),
    });
  }
  /** Opens or closes a court. No screen lists the devices for this, so they may have to be loaded first. */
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
      changes: { status: Number(isOn) },
      read: () => this.#reload(kind),
    });
  }

  /**
   * Checks whether a court light may be switched, or all of them if `id` is 0. Resolves to the message that
   * the manager has to see first, or to `undefined` if there is none.
   */
  checkGroundLight(id: number, isOn: boolean): Promise<Prompt | undefined> {
    if (id && !this.lightById(id)) return this.rejectWith('设备未找到');
    const command = { stadium_id: this.rootStore.stadium.info.id, sub_id: id, op: Number(isOn) };
    return this.checkCommand(id, 'getSubEquipmentOperationCheck', async () => {
      try {
        await ifSameVenue(equipmentApi.getSubEquipmentOperationCheck(command));
      } catch (cause) {
        const prompt = promptOf(Failure.from(cause));
        if (prompt) return prompt;
        throw cause;
      }
    });
  }

  /**
   * Switches a court light, or all of them if `id` is 0. Call `checkGroundLight` first. `before` can still
   * prevent the command by throwing.
   */
  switchGroundLight(id: number, isOn: boolean, duration = '', before?: () => unknown) {
    const post = isOn ? billService.postOpenGround : billService.postCloseGround;
    const command = { stadium_id: this.rootStore.stadium.info.id, id, from_source: 1, duration };
    return this.commandTo(id, 'postOpenGround', {
      before,
      successText: '操作成功',
      send: () => post(command),
      onSuccess: ({ data }) => {
        const ids = (data ?? []).map(Number);
        runInAction(() => {
          for (const light of this.open_lamp_list)
            if (ids.includes(Number(light.id))) light.status = Number(isOn);
        });
        for (const one of ids) getSeconds(lightKey(one), isOn ? now().unix() : 0);
      },
      reload: () => this.reloadState(() => this.#reload(EQUIPMENT_OPEN_LAMP)),
    });
  }

  updateDesc(id: number, desc: string) {
    return this.command({
      name: 'updateDesc',
      find: () => this.lightById(id),
      send: () => equipmentApi.postUpdateSubEquipmentDesc(id, desc),
      changes: { description: desc },
      read: () => this.#reload(EQUIPMENT_COMMON_LIGHT),
    });
  }

  /**
   * Reloads a list after its equipment was switched. Doesn't join a running request, whose response may
   * contain the old state.
   */
  #reload(kind: number) {
    this.#listRequests.delete(kind);
    return this.fetchList(kind);
  }

  /** Whether a command to the door is still running: the door is slow to respond. */
  get operating(): boolean {
    return this.isCommanding('gate');
  }

  /**
   * Sends a command to the door. If the door closes by itself afterwards (`closesAgain`), shows it as closed
   * after `gateOpenTime`.
   */
  #commandGate(
    send: (venueId?: number) => Promise<{ data: unknown }>,
    changes: Partial<EquipmentSub>,
    done?: string,
    closesAgain = false,
  ) {
    return this.command({
      name: 'gate',
      find: () => this.gate,
      send: ({ stadium_id }) => send(stadium_id),
      changes,
      successText: done,
      read: async (hasSucceeded) => {
        clearTimeout(this.#closeTimer);
        this.#closeTimer = undefined;
        // Don't join a running request, whose response may contain the old state.
        this.#listRequests.delete(EQUIPMENT_DOOR);
        // Don't reload after a success: the door takes a moment to report its new state.
        if (!hasSucceeded) await this.fetchList(EQUIPMENT_DOOR);
        if (closesAgain) this.#closeTimer = setTimeout(this.#showClosed, gateOpenTime);
      },
    });
  }

  #showClosed = () => {
    this.#closeTimer = undefined;
    if (this.gate && !this.is_gate_keep) runInAction(() => Object.assign(this.gate!, { status: closed }));
  };

  openGate(done?: string) {
    const closesAgain = Number(this.gate?.status) === closed || this.#closeTimer !== undefined;
    return this.#commandGate(equipmentApi.postStadiumGateOpen, { status: open }, done, closesAgain);
  }

  toggleKeepGate(keepsOpen: boolean, done?: string) {
    return keepsOpen
      ? this.#commandGate(equipmentApi.postStadiumGateKeepOpen, { status: open, status_keep: 1 }, done)
      : this.#commandGate(equipmentApi.postStadiumGateClose, { status: closed, status_keep: 0 }, done);
  }

  /**
   * Fetches which door actions are currently available. Polled by the camera view, so it shows no error
   * itself.
   */
  async getStadiumGateStatus(): Promise<GateButtonStatus> {
    const gate = await this.ensureGate();
    if (!gate) throw new Failure('设备未找到');
    const { data } = await ifSameVenue(equipmentApi.getStadiumGateStatus(gate.stadium_id));
    this.gate_btn_status = data ?? {};
    return this.gate_btn_status;
  }

  closeAlarm(done?: string) {
    return this.command({
      name: 'closeAlarm',
      successText: done,
      find: () => this.gate,
      send: ({ stadium_id }) => equipmentApi.postCloseAlarm(stadium_id),
      changes: {},
    });
  }

  async fetchStadiumSettingGateCanControl() {
    this.can_control = false;
    const settingRequest = equipmentApi.getStadiumSettingGateCanControl(this.rootStore.stadium.info.id);
    const { data } = await ifSameVenue(nullIfRefused(settingRequest));
    this.can_control = Number(data) === 1;
  }

  resetVenue() {
    clearTimeout(this.#closeTimer);
    this.#closeTimer = undefined;
    this.#listRequests.clear();
    this.rows = {};
    this.can_control = false;
    this.gate_btn_status = {};
    this.reloadFailure = undefined;
  }
}
