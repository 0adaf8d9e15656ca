import { cameraView } from 'kovan-platform/cameraView';
import { device } from 'kovan-platform/device';
import { Base } from 'kovan-state/Base';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { Failure } from 'kovan-util/failure';
import { observable, observableRef } from 'mobx';
import { DoorSession } from './DoorSession';
import { equipmentApi } from './equipmentApi';
import type { Camera, DoorOpenSetting } from './types';

/** Permission that staff need to operate the door. */
export const doorPermission = 'stadium-ai-door';

const busyText = '正在处理中，请勿再次操作';
/** Minimum time between any two commands to the door, in milliseconds. */
const minCommandInterval = 10_000;
/** Time that the door takes to report the effect of a command, in milliseconds. */
export const reportDelay = 2000;

/**
 * Controls the current venue's door from a camera view. Also manages the period in which the door stays open
 * automatically.
 */
export abstract class DoorControl extends Base<object, Camera> {
  @observable accessor start_hour = '08:00';
  @observable accessor end_hour = '22:00';
  /** Weekdays on which the door stays open automatically, as digits from "0" for Sunday. */
  @observableRef accessor period: string[] = [];
  /** 1 while the default period applies, because the venue hasn't set one. */
  @observable accessor is_default = 1;
  /** The camera that the view shows, or showed last. */
  protected shownCamera: Camera | undefined;
  protected isOpen = false;
  /** Number of `closeView` calls. A view that is still opening when this changes doesn't open. */
  protected closeCount = 0;
  protected isPeriodLoaded = false;
  #lastDoorOptTime = 0;
  protected readonly doorSession = new DoorSession(() => this.rootStore.equipmentSub.getStadiumGateStatus());

  /** Opens the door's camera view again, as it was last shown. */
  abstract reopenDoor(): unknown;

  /** Cleans up when the camera view has closed or is about to close. */
  clearRnResource() {
    this.isOpen = false;
    this.doorSession.close();
  }

  /**
   * Closes the camera view to make way for another screen, such as one that a push message or a link opens.
   */
  closeView() {
    this.closeCount++;
    this.hideView();
  }

  protected hideView() {
    if (this.isOpen) cameraView.close();
    this.clearRnResource();
  }

  /**
   * Shows a failure in the camera view, which covers the app's own toasts. Resolves to true if `work`
   * succeeds, otherwise to false.
   */
  protected async showFailureInView(work: Promise<unknown>) {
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

  /**
   * Resolves to true if a command may be sent now. Otherwise shows the reason and resolves to false. `key` is
   * the permission that the command needs, if any: staff who may only watch see the door's buttons, too.
   */
  async #isCanDoorOpt(key?: string) {
    const { permission } = this.rootStore;
    if (key) await permission.refreshFor(key);
    const time = now().valueOf();
    const isTooSoon = Math.abs(time - this.#lastDoorOptTime) <= minCommandInterval;
    // Reject a tap that was meant for the previous venue's door: a venue switch clears `shownCamera`.
    const errorText =
      (!this.shownCamera && '设备未找到') ||
      (key && !permission.isAllowed(key) && '无权限访问') ||
      (isTooSoon && (this.rootStore.equipmentSub.operating ? busyText : '操作太快啦'));
    if (errorText) cameraView.tell(errorText);
    else this.#lastDoorOptTime = time;
    return !errorText;
  }

  async #commandDoor(
    command: (done: string) => Promise<unknown>,
    done: string,
    { key = doorPermission, delay = reportDelay } = {},
  ) {
    if (!(await this.#isCanDoorOpt(key))) return;
    cameraView.tell('正在处理中...', true);
    // Load the door's record first if it is missing: the camera view may have opened without it.
    const run = this.rootStore.equipmentSub.ensureGate().then(() => command(done));
    if ((await this.showFailureInView(run)) && this.isOpen) cameraView.tell(done);
    this.doorSession.refreshIn(delay);
  }

  openDoor() {
    return this.#commandDoor(this.rootStore.equipmentSub.openGate, '门已打开,5秒后自动关门');
  }

  keepOpenDoor(value: string) {
    const { toggleKeepGate } = this.rootStore.equipmentSub;
    return this.#commandDoor((done) => toggleKeepGate(value === '1', done), '发送成功');
  }

  /** Ends an alarm. Needs no permission: everybody who sees an alarm can end it. */
  closeDoorAlarm() {
    return this.#commandDoor(this.rootStore.equipmentSub.closeAlarm, '发送成功', { key: '', delay: 0 });
  }

  /**
   * Handles a tap on the button for the period in which the door stays open automatically: closes the camera
   * view and opens the page for editing the period.
   */
  async setDoorTimeSetting() {
    const { closeCount } = this;
    if (!(await this.#isCanDoorOpt(doorPermission))) return;
    if (!this.isPeriodLoaded && !(await this.showFailureInView(this.getDoorOpenSetting()))) return;
    // On iOS the view has already closed by itself.
    const closesItself = device.os === 'ios';
    // Don't open the page if the manager has closed the view meanwhile.
    if (closeCount !== this.closeCount || !(this.isOpen || closesItself)) return;
    if (closesItself) this.clearRnResource();
    else this.hideView();
    const title = this.is_default ? '设置长开关门时间' : '编辑长开关门时间';
    this.rootStore.nav.navigate('AIDoorTimeSetting', { title });
  }

  closeTimeSetting() {
    return this.#commandDoor((done) => this.#deletePeriod(done), '删除成功');
  }

  async getDoorOpenSetting(): Promise<DoorOpenSetting | null> {
    const { data } = await ifSameVenue(equipmentApi.getDoorOpenSetting({ stadium_id: currentScope().venue }));
    if (data) this.#setPeriod(data);
    return data;
  }

  /** Applies the servers' response. If it contains no weekdays, the previous ones are kept. */
  #setPeriod({ start_hour = '', end_hour = '', is_default = 0, period }: DoorOpenSetting) {
    this.isPeriodLoaded = true;
    Object.assign(this, { start_hour, end_hour, is_default: Number(is_default) });
    if (period) this.period = period.split(',');
    cameraView.setPeriod(start_hour, end_hour, Boolean(this.is_default));
  }

  /**
   * Saves the period and returns to the camera view. `saving` wraps the request, so that a form can track it.
   */
  async saveDoorOpenSetting(
    start_hour: string,
    end_hour: string,
    period = '',
    saving = (request: Promise<unknown>) => request,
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

  #changePeriod(send: () => Promise<unknown>, successText?: string) {
    return this.sendChange('doorOpenSetting', {
      send,
      successText,
      reload: () => {
        this.isPeriodLoaded = false;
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
    this.shownCamera = undefined;
    this.isPeriodLoaded = false;
    this.#lastDoorOptTime = 0;
    Object.assign(this, { start_hour: '08:00', end_hour: '22:00', period: [], is_default: 1 });
  }
}
