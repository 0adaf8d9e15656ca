import { cameraView, type ViewCamera } from 'kovan-platform/cameraView';
import { device } from 'kovan-platform/device';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { currentScope, forUser, inScope, whileHere } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { now } from 'kovan-util/clock';
import { Failure, handled, quietly } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { settings } from 'kovan-util/settings';
import { computed, observable, runInAction } from 'mobx';
import { notOnDemoText } from '../venue/demo';
import { atVenue } from '../venue/switchVenue';
import { DoorControl, doorKey } from './DoorControl';
import { equipmentApi } from './equipmentApi';
import type { Camera, CameraInfo } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    video: VideoStore;
  }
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
const firstStatus = 1000;

/** The device is named between the brackets. */
const deviceOf = (code = '') => /\((.*)\)/.exec(code)?.[1] ?? '';

const isEntry = ({ position }: CameraInfo) => position === 'entrance';

const viewed = (camera: Camera): ViewCamera => ({
  device_id: camera.device_id,
  channel_no: Number(camera.channel_no),
  isEntrance: isEntry(camera),
});

/** The cameras of the current venue, and the view that shows them. */
export class VideoStore extends DoorControl {
  /** The venue whose gate can't close; the dialog about it is open. */
  @observable accessor alarm = 0;
  #listing: Promise<Camera[]> | undefined;
  #isListed = false;
  /** The open view is about the gate, and has the button that ends an alarm. */
  #warns = false;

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
      askDoor: this.door.refresh,
      rename: (name) => this.tellFailure(this.updateCameraDisplayDesc(name)),
      cover: this.#setCover,
      setPeriod: (value) => ['0', '1'].includes(value) && this.setDoorTimeSetting(),
      endPeriod: (value) => value === '1' && this.closeTimeSetting(),
      closed: this.clearRnResource,
    });
  }

  #setCover = (path: string, camera?: Pick<ViewCamera, 'device_id' | 'channel_no'>) => {
    const { device_id, channel_no } = camera ?? this.shown ?? {};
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
    if (fetchDoorOpenSetting) this.knowsPeriod = false;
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
    // Whoever leaves has given it up. The gate's view also opens while the screens before it still close.
    const wait = options?.enableDisplayWarning ? inScope : whileHere;
    if (!(await this.#unlessClosed(wait(Promise.resolve(isAllowed))))) return;
    // The list may still be on its way, or have failed.
    if (!this.#isListed) await this.#loading(() => wait(this.fetchCoverList()));
    const camera = find();
    if (camera) await this.#launch(camera, wait, options);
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

  /** Rejects silently when a message was tapped meanwhile, for example: a camera would lie over what that opens. */
  #unlessClosed = <T>(step: T | Promise<T>) => whileAsked(() => this.closings, Promise.resolve(step));

  /** One that was given up keeps no other away. */
  #loading = <T>(callback: () => Promise<T>) =>
    this.#unlessClosed(
      this.fetchWith(`launch ${this.closings}`, {
        message: '加载中',
        callback: () => callback().catch(this.rejectWith),
      }),
    );

  async #launch(
    camera: Camera,
    wait: typeof inScope,
    { enableDisplayWarning = false, isDoor, speak = false }: LaunchOptions = {},
  ) {
    if (!speak) log({ path: paths[isDoor ? 'door' : 'picture'] });
    else if (!(await this.#unlessClosed(inScope(this.#mayTalk())))) return;
    const { equipmentSub, stadium } = this.rootStore;
    const { data: listed } = this.list;
    const cameras = (listed.length ? listed : [camera]).map(viewed);
    const ready = () => Promise.all([this.#prepare(cameras), quietly(equipmentSub.needGate())]);
    await this.#loading(() => wait(ready()));
    this.shown = camera;
    this.isOpen = true;
    this.#warns = enableDisplayWarning;
    this.door.open();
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
      this.door.refreshIn(firstStatus);
    }
    if (isEntry(camera) && !this.knowsPeriod) quietly(this.getDoorOpenSetting());
  }

  /** On iOS the view asks by itself. */
  async #mayTalk() {
    const { microphone } = permissionHelper;
    if (device.os === 'ios' || (await microphone.check())) return true;
    return (await this.rootStore.alert.tapPermission()) && microphone.request();
  }

  /** The view from which the gate's times were opened; an entrance without a camera has one too. */
  reopenDoor() {
    const noVideo = this.shown?.id === this.placeholder.id;
    return this.launchEntryView(true, { isDoor: true, noVideo });
  }

  async updateCameraDisplayDesc(desc = '') {
    const camera = this.shown;
    if (!desc) throw new Failure('不允许设定为空');
    if (!camera?.id) return;
    const given = { id: camera.id, desc, stadium_id: currentScope().venue };
    await this.sendChange('rename', {
      send: () => equipmentApi.postSupervisorCameraUpdateDesc(given),
      after: () => {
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
    if (this.isOpen && this.#warns && venue === Number(currentScope().venue)) {
      cameraView.tell('智能门警报');
      this.door.refresh();
      return;
    }
    // It would hide the question.
    this.hideView();
    this.alarm = venue;
  }

  /** Leads to the camera at that venue's entrance. */
  async answerAlarm() {
    const venue = this.alarm;
    this.alarm = 0;
    if (await atVenue(venue)) await this.launchEntryView(true);
  }

  override resetVenue() {
    super.resetVenue();
    this.#listing = undefined;
    this.#isListed = false;
    this.alarm = 0;
    this.setList();
  }
}
