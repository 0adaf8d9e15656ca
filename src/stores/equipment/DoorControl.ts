import { cameraView } from 'kovan-platform/cameraView';
import { device } from 'kovan-platform/device';
import { Base } from 'kovan-state/Base';
import { currentScope, inScope } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { Failure } from 'kovan-util/failure';
import { observable, observableRef } from 'mobx';
import { DoorSession } from './DoorSession';
import { equipmentApi } from './equipmentApi';
import type { Camera, DoorOpenSetting } from './types';

/** What staff need to work the door. */
export const doorKey = 'stadium-ai-door';

const busyText = '正在处理中，请勿再次操作';
/** Between two commands to the door, whichever they are. */
const doorPause = 10_000;
/** The gate takes a moment to report what a command has done. */
export const reportDelay = 2000;

/** The door of the current venue, as the view of a camera works it, and the times at which it stands open by itself. */
export abstract class DoorControl extends Base<object, Camera> {
  @observable accessor start_hour = '08:00';
  @observable accessor end_hour = '22:00';
  /** Weekdays on which the gate stands open by itself, from "0", the Sunday. */
  @observableRef accessor period: string[] = [];
  /** 1 while the venue has no such times of its own. */
  @observable accessor is_default = 1;
  /** The camera that the view shows, or showed last. */
  protected shown: Camera | undefined;
  protected isOpen = false;
  /** How often something else came first. What was still to open then doesn't any more. */
  protected closings = 0;
  protected knowsPeriod = false;
  #lastDoorOptTime = 0;
  protected readonly door = new DoorSession(() => this.rootStore.equipmentSub.getStadiumGateStatus());

  /** Shows the door again, as it was last. */
  abstract reopenDoor(): unknown;

  /** The view has closed, or is about to. */
  clearRnResource() {
    this.isOpen = false;
    this.door.close();
  }

  /** For what opens in its place, such as a tapped message. */
  closeView() {
    this.closings++;
    this.hideView();
  }

  protected hideView() {
    if (this.isOpen) cameraView.close();
    this.clearRnResource();
  }

  /** The view hides what the app says. */
  protected async tellFailure(work: Promise<unknown>) {
    try {
      await work;
      return true;
    } catch (cause) {
      const { message, stale, busy } = Failure.from(cause);
      if (busy) cameraView.tell(busyText);
      else if (message && !stale) cameraView.tell(message);
      return false;
    }
  }

  /** Whoever may only watch gets the buttons too, but may do only what needs no key. */
  async #isCanDoorOpt(key?: string) {
    const { permission } = this.rootStore;
    if (key) await permission.decide(key);
    const time = now().valueOf();
    const isFast = Math.abs(time - this.#lastDoorOptTime) <= doorPause;
    // A tap that comes after a venue switch was meant for the former venue's door.
    const refusal =
      (!this.shown && '设备未找到') ||
      (key && !permission.mayDo(key) && '无权限访问') ||
      (isFast && (this.rootStore.equipmentSub.operating ? busyText : '操作太快啦'));
    if (refusal) cameraView.tell(refusal);
    else this.#lastDoorOptTime = time;
    return !refusal;
  }

  async #commandDoor(
    command: (done: string) => Promise<unknown>,
    done: string,
    { key = doorKey, delay = reportDelay } = {},
  ) {
    if (!(await this.#isCanDoorOpt(key))) return;
    cameraView.tell('正在处理中...', true);
    // The view may have opened before the gate was known.
    const run = this.rootStore.equipmentSub.needGate().then(() => command(done));
    if ((await this.tellFailure(run)) && this.isOpen) cameraView.tell(done);
    this.door.refreshIn(delay);
  }

  openDoor() {
    return this.#commandDoor(this.rootStore.equipmentSub.openGate, '门已打开,5秒后自动关门');
  }

  keepOpenDoor(value: string) {
    const { toggleKeepGate } = this.rootStore.equipmentSub;
    return this.#commandDoor((done) => toggleKeepGate(value === '1', done), '发送成功');
  }

  /** Whoever sees an alarm can end it. */
  closeDoorAlarm() {
    return this.#commandDoor(this.rootStore.equipmentSub.closeAlarm, '发送成功', { key: '', delay: 0 });
  }

  /** The button of the view that leads to the times at which the gate stands open by itself. */
  async setDoorTimeSetting() {
    const { closings } = this;
    if (!(await this.#isCanDoorOpt(doorKey))) return;
    if (!this.knowsPeriod && !(await this.tellFailure(this.getDoorOpenSetting()))) return;
    // On iOS the view has closed already.
    const closesItself = device.os === 'ios';
    // Whoever has closed it meanwhile wants no times.
    if (closings !== this.closings || !(this.isOpen || closesItself)) return;
    if (closesItself) this.clearRnResource();
    else this.hideView();
    const title = this.is_default ? '设置长开关门时间' : '编辑长开关门时间';
    this.rootStore.nav.navigate('AIDoorTimeSetting', { title });
  }

  closeTimeSetting() {
    return this.#commandDoor((done) => this.#deletePeriod(done), '删除成功');
  }

  async getDoorOpenSetting(): Promise<DoorOpenSetting | null> {
    const { data } = await inScope(equipmentApi.getDoorOpenSetting({ stadium_id: currentScope().venue }));
    if (data) this.#setPeriod(data);
    return data;
  }

  /** Without weekdays those known so far stay. */
  #setPeriod({ start_hour = '', end_hour = '', is_default = 0, period }: DoorOpenSetting) {
    this.knowsPeriod = true;
    Object.assign(this, { start_hour, end_hour, is_default: Number(is_default) });
    if (period) this.period = period.split(',');
    cameraView.setPeriod(start_hour, end_hour, Boolean(this.is_default));
  }

  /** `saving` stands around the request. */
  async saveDoorOpenSetting(
    start_hour: string,
    end_hour: string,
    period = '',
    saving = (sent: Promise<unknown>) => sent,
  ) {
    const setting = { stadium_id: currentScope().venue, start_hour, end_hour, period };
    await this.#changePeriod(() => saving(equipmentApi.postSaveDoorOpenSetting(setting)));
    this.onBackVideo();
  }

  async deleteDoorOpenSetting() {
    await this.#deletePeriod();
    this.onBackVideo();
  }

  #deletePeriod(done?: string) {
    const venue = { stadium_id: currentScope().venue };
    return this.#changePeriod(() => equipmentApi.postDeleteDoorOpenSetting(venue), done);
  }

  #changePeriod(send: () => Promise<unknown>, done?: string) {
    return this.sendChange('doorOpenSetting', {
      send,
      done,
      reload: () => {
        this.knowsPeriod = false;
        this.period = [];
        return this.getDoorOpenSetting();
      },
    });
  }

  onBackVideo() {
    this.reopenDoor();
    this.rootStore.nav.goBack();
  }

  resetVenue() {
    this.hideView();
    this.shown = undefined;
    this.knowsPeriod = false;
    this.#lastDoorOptTime = 0;
    Object.assign(this, { start_hour: '08:00', end_hour: '22:00', period: [], is_default: 1 });
  }
}
