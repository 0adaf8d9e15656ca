import { cameraView, type ViewCamera } from 'kovan-platform/cameraView';
import { device } from 'kovan-platform/device';
import { Base } from 'kovan-state/Base';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { currentScope, forUser, inScope } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { now } from 'kovan-util/clock';
import { Failure, handled, quietly } from 'kovan-util/failure';
import { settings } from 'kovan-util/settings';
import { computed, observable, observableRef, runInAction } from 'mobx';
import { notOnDemoText } from '../venue/demo';
import { atVenue } from '../venue/switchVenue';
import { DoorSession } from './DoorSession';
import { equipmentApi } from './equipmentApi';
import type { CameraInfo, DoorOpenSetting } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    video: VideoStore;
  }
}

export interface Camera extends CameraInfo {
  device_id: string;
  /** A fresh picture on the device, with the time at which it came: the next one has the same path. */
  local_path: string;
}

interface LaunchOptions {
  /** With the warnings and buttons of the gate. */
  enableDisplayWarning?: boolean;
  /** It is about the gate, not about the picture. */
  isDoor?: boolean;
  /** Talks through the camera. */
  speak?: boolean;
}

interface EntryOptions extends Pick<LaunchOptions, 'isDoor'> {
  fetchDoorOpenSetting?: boolean;
  /** A venue without a camera at its entrance still gets the buttons. */
  noVideo?: boolean;
}

const paths = {
  door: ['管理功能', '智能营业', 'Wardex服务', 'AI智能门'],
  picture: ['管理功能', '智能营业', 'AI场馆值守', '进入远程管理(视频监控)'],
};

/** What staff need to see a camera. */
const watchKey = 'stadium-monitor';
const doorKey = 'stadium-ai-door';

const busyText = '正在处理中，请勿再次操作';
/** Between two commands to the door, whichever they are. */
const doorPause = 10_000;
/** The gate takes a moment to report what a command has done. */
const reportDelay = 2000;
const firstStatus = 1000;

/** The device is named between the brackets. */
const deviceOf = (code = '') => /\((.*)\)/.exec(code)?.[1] ?? '';

const isEntry = ({ position }: CameraInfo) => position === 'entrance';

const viewed = (camera: Camera): ViewCamera => ({
  device_id: camera.device_id,
  channel_no: Number(camera.channel_no),
  isEntrance: isEntry(camera),
});

/** The cameras of the current venue, and the view that shows them and works its door. */
export class VideoStore extends Base<object, Camera> {
  @observable accessor start_hour = '08:00';
  @observable accessor end_hour = '22:00';
  /** Weekdays on which the gate stands open by itself, from "0", the Sunday. */
  @observableRef accessor period: string[] = [];
  /** 1 while the venue has no such times of its own. */
  @observable accessor is_default = 1;
  /** The venue whose gate can't close; the dialog about it is open. */
  @observable accessor alarm = 0;
  #listing: Promise<Camera[]> | undefined;
  #isListed = false;
  #knowsPeriod = false;
  #shown: Camera | undefined;
  #isOpen = false;
  /** The open view is about the gate, and has the button that ends an alarm. */
  #warns = false;
  #lastDoorOptTime = 0;
  readonly #door = new DoorSession(() => this.rootStore.equipmentSub.getStadiumGateStatus());

  @computed get full_view(): Camera | undefined {
    return this.list.data.find(({ position }) => position === 'full_view');
  }
  @computed get entrance(): Camera | undefined {
    return this.list.data.find(isEntry);
  }
  /** Stands in for the camera at an entrance that has none. */
  get placeholder(): Camera {
    const device_id = String(this.rootStore.stadium.info.placeholder || 'Z20000001');
    return { id: 0, position: 'entrance', name: '暂无配置', channel_no: 1, device_id, local_path: '' };
  }

  /** The address of its picture. */
  cover({ local_path, thumbnail }: Camera): string {
    return local_path ? `file://${local_path}` : this.rootStore.file.commonUrl(thumbnail);
  }

  /** Whoever asks while the list is on its way gets the same one. */
  fetchCoverList(): Promise<Camera[]> {
    if (this.#listing) return this.#listing;
    const listing = this.#fetchCameras();
    this.#listing = listing;
    const end = () => {
      if (this.#listing === listing) this.#listing = undefined;
    };
    listing.then(end, end);
    return listing;
  }

  /** Loads the list unless it is there. */
  async needCameras(): Promise<Camera[]> {
    return this.#isListed ? this.list.data : this.fetchCoverList();
  }

  async #fetchCameras() {
    const { data } = await inScope(equipmentApi.getSupervisorCameras(currentScope().venue));
    const cameras = (data ?? []).map((camera) => ({
      ...camera,
      device_id: deviceOf(camera.equipment_main_code),
      local_path: '',
    }));
    this.setList(cameras);
    this.#isListed = true;
    quietly(this.fetchDeviceImageListPath());
    return this.list.data;
  }

  async fetchDeviceImageListPath() {
    const cameras = this.list.data.map(viewed);
    if (!cameras.length) return;
    await inScope(this.#prepare(cameras));
    cameraView.askCovers(cameras);
  }

  /** While the view shows a picture, the SDK isn't readied again. On iOS the new ones come by themselves. */
  refreshCovers() {
    if (device.os !== 'ios') cameraView.askCovers(this.list.data.map(viewed));
  }

  #prepare(cameras: ViewCamera[]) {
    this.#listen();
    const { cameraKey: appKey, cameraSecret: appSecret } = settings.services;
    const token = async () => (await quietly(equipmentApi.getAccessToken(appKey)))?.data?.access_token ?? '';
    return cameraView.prepare({ appKey, appSecret, token }, cameras);
  }

  #listen() {
    cameraView.listen({
      openDoor: this.openDoor,
      keepOpenDoor: this.keepOpenDoor,
      closeAlarm: this.closeDoorAlarm,
      askDoor: this.#door.refresh,
      rename: (name) => this.#tellFailure(this.updateCameraDisplayDesc(name)),
      cover: this.#setCover,
      setPeriod: (value) => ['0', '1'].includes(value) && this.setDoorTimeSetting(),
      endPeriod: (value) => value === '1' && this.closeTimeSetting(),
      closed: this.clearRnResource,
    });
  }

  #setCover = (path: string, camera?: Pick<ViewCamera, 'device_id' | 'channel_no'>) => {
    const { device_id, channel_no } = camera ?? this.#shown ?? {};
    const found = this.list.data.find(
      (one) => one.device_id === device_id && Number(one.channel_no) === Number(channel_no),
    );
    const local_path = path.includes('?') ? path : `${path}?${now().valueOf()}`;
    if (found) runInAction(() => Object.assign(found, { local_path }));
  };

  launchOverallView() {
    return handled(this.#launchListed(this.#mayWatch(), () => this.full_view, '暂无全景监控'));
  }

  launchEntryView(enableDisplayWarning = false, options: EntryOptions = {}) {
    const { isDoor, fetchDoorOpenSetting, noVideo } = options;
    if (fetchDoorOpenSetting) this.#knowsPeriod = false;
    const find = () => this.entrance ?? (noVideo ? this.placeholder : undefined);
    const launch = { enableDisplayWarning, isDoor };
    return handled(this.#launchListed(this.#mayWatch(isDoor), find, '暂无入口监控', launch));
  }

  /** To speak to the hall. Whoever may do that needn't be allowed to watch. */
  launchSpeaker() {
    const find = () => this.list.data.find(({ note }) => note === 'speaker');
    return handled(this.#launchListed(!this.#isDemo(), find, '暂无语音广播设备', { speak: true }));
  }

  async #launchListed(
    isAllowed: boolean | Promise<boolean>,
    find: () => Camera | undefined,
    missing = '',
    options?: LaunchOptions,
  ) {
    if (!(await isAllowed)) return;
    // The list may still be on its way, or have failed.
    if (!this.#isListed) await this.#loading(() => this.fetchCoverList());
    const camera = find();
    if (camera) await this.#launch(camera, options);
    else this.toast(missing);
  }

  launchOne(camera: Camera) {
    return handled(this.#launchListed(this.#mayWatch(), () => camera));
  }

  #isDemo() {
    const isDemo = this.rootStore.stadium.is_demo_stadium;
    if (isDemo) this.toast(notOnDemoText);
    return isDemo;
  }

  /** An alarm leads here while the venue's keys are still on their way and the former screens close. */
  async #mayWatch(isDoor = false) {
    const { permission } = this.rootStore;
    const key = isDoor ? doorKey : watchKey;
    await inScope(permission.decide(key));
    return permission.hasPermissionWithToast(key) && !this.#isDemo();
  }

  #loading = <T>(callback: () => Promise<T>) =>
    this.fetchWith('launch', { message: '加载中', callback: () => callback().catch(this.rejectWith) });

  async #launch(camera: Camera, { enableDisplayWarning = false, isDoor, speak = false }: LaunchOptions = {}) {
    if (!speak) log({ path: paths[isDoor ? 'door' : 'picture'] });
    else if (!(await inScope(this.#mayTalk()))) return;
    const { equipmentSub, stadium } = this.rootStore;
    const { data: listed } = this.list;
    const cameras = (listed.length ? listed : [camera]).map(viewed);
    const ready = () => Promise.all([this.#prepare(cameras), quietly(equipmentSub.needGate())]);
    await this.#loading(() => inScope(ready()));
    this.#shown = camera;
    this.#isOpen = true;
    this.#warns = enableDisplayWarning;
    this.#door.open();
    const { gate } = equipmentSub;
    const options = {
      name: camera.remark || camera.name,
      speaks: speak,
      warns: enableDisplayWarning,
      keepsOpen: gate && Number(gate.status_keep ?? 0),
      setsPeriod: Boolean(Number(stadium.info.is_control_more_long_open)),
    };
    cameraView.open(viewed(camera), options, cameras);
    if (enableDisplayWarning) {
      // Whoever has come by the message itself needn't be led here once more.
      if (this.alarm === Number(currentScope().venue)) this.alarm = 0;
      this.#door.refreshIn(firstStatus);
    }
    if (isEntry(camera) && !this.#knowsPeriod) quietly(this.getDoorOpenSetting());
  }

  /** On iOS the view asks by itself. */
  async #mayTalk() {
    const { microphone } = permissionHelper;
    if (device.os === 'ios' || (await microphone.check())) return true;
    return (await this.rootStore.alert.tapPermission()) && microphone.request();
  }

  /** The view has closed, or is about to. */
  clearRnResource() {
    this.#isOpen = false;
    this.#door.close();
  }

  closeView() {
    if (this.#isOpen) cameraView.close();
    this.clearRnResource();
  }

  /** The view hides what the app says. */
  async #tellFailure(work: Promise<unknown>) {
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
      (!this.#shown && '设备未找到') ||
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
    if ((await this.#tellFailure(run)) && this.#isOpen) cameraView.tell(done);
    this.#door.refreshIn(delay);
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
    if (!(await this.#isCanDoorOpt(doorKey))) return;
    if (!this.#knowsPeriod && !(await this.#tellFailure(this.getDoorOpenSetting()))) return;
    // On iOS the view has closed already.
    if (device.os === 'ios') this.clearRnResource();
    else this.closeView();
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
    this.#knowsPeriod = true;
    Object.assign(this, { start_hour, end_hour, is_default: Number(is_default) });
    if (period) this.period = period.split(',');
    cameraView.setPeriod(start_hour, end_hour, Boolean(this.is_default));
  }

  async saveDoorOpenSetting(start_hour: string, end_hour: string, period = '') {
    const setting = { stadium_id: currentScope().venue, start_hour, end_hour, period };
    await this.#changePeriod(() => equipmentApi.postSaveDoorOpenSetting(setting));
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
        this.#knowsPeriod = false;
        this.period = [];
        return this.getDoorOpenSetting();
      },
    });
  }

  /** The view from which the gate's times were opened; an entrance without a camera has one too. */
  reopenDoor() {
    const noVideo = this.#shown?.id === this.placeholder.id;
    return this.launchEntryView(true, { isDoor: true, noVideo });
  }

  onBackVideo() {
    this.reopenDoor();
    this.rootStore.nav.goBack();
  }

  async updateCameraDisplayDesc(desc = '') {
    const camera = this.#shown;
    if (!desc) throw new Failure('不允许设定为空');
    if (!camera?.id) return;
    const given = { id: camera.id, desc, stadium_id: currentScope().venue };
    await this.sendChange('rename', {
      send: async () => {
        await equipmentApi.postSupervisorCameraUpdateDesc(given);
        const listed = this.list.data.find(({ id }) => id === camera.id);
        if (listed) runInAction(() => Object.assign(listed, { remark: desc }));
      },
    });
  }

  async checkAlarmAlertInStartup() {
    const { buttons } = await this.rootStore.equipmentSub.getStadiumGateStatus();
    if (buttons?.some(({ code }) => code === 'alarm')) await this.showAlarmAlert();
  }

  /** Only whoever may see the camera can do something about it. */
  async showAlarmAlert(venueId = currentScope().venue) {
    const venue = Number(venueId);
    if (!(await quietly(forUser(this.rootStore.permission.mayDoAt(venue, watchKey))))) return;
    if (this.#isOpen && this.#warns && venue === Number(currentScope().venue)) {
      cameraView.tell('智能门警报');
      this.#door.refresh();
      return;
    }
    // It would hide the question.
    this.closeView();
    this.alarm = venue;
  }

  /** Leads to the camera at that venue's entrance. */
  async answerAlarm() {
    const venue = this.alarm;
    this.alarm = 0;
    if (await atVenue(venue)) await this.launchEntryView(true);
  }

  resetVenue() {
    this.closeView();
    this.#listing = this.#shown = undefined;
    this.#isListed = this.#knowsPeriod = false;
    this.#lastDoorOptTime = 0;
    this.setList();
    Object.assign(this, { start_hour: '08:00', end_hour: '22:00', period: [], is_default: 1, alarm: 0 });
  }
}
