import { cameraView, type ViewCamera } from 'kovan-platform/cameraView';
import { device } from 'kovan-platform/device';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { currentScope, ifSameScreen, ifSameUser, ifSameVenue } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { setCoverCheck } from 'kovan-util/api';
import { now } from 'kovan-util/clock';
import { Failure, ignoreFailure, markHandled } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { settings } from 'kovan-util/settings';
import { computed, observable, runInAction } from 'mobx';
import { notOnDemoText } from '../venue/demo';
import { switchToVenue } from '../venue/switchVenue';
import { DoorControl, doorPermission } from './DoorControl';
import { equipmentApi } from './equipmentApi';
import type { Camera, CameraInfo } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    video: VideoStore;
  }
}

interface LaunchOptions {
  /** If true, the view shows the door's warnings and buttons. */
  enableDisplayWarning?: boolean;
  /**
   * If true, the view is opened to operate the door rather than to watch. Determines the required permission
   * and the entry in the action log.
   */
  isDoor?: boolean;
  /** If true, the manager can talk through the camera. */
  speak?: boolean;
}

interface EntryOptions extends Pick<LaunchOptions, 'isDoor'> {
  fetchDoorOpenSetting?: boolean;
  /** If true, the view shows the door's buttons even if the entrance has no camera. */
  noVideo?: boolean;
}

const logPaths = {
  door: ['管理功能', '智能营业', 'Wardex服务', 'AI智能门'],
  picture: ['管理功能', '智能营业', 'AI场馆值守', '进入远程管理(视频监控)'],
};

/** Permission that staff need to watch a camera. */
const watchPermission = 'stadium-monitor';
const firstPollDelay = 1000;
/**
 * How long a reload of the home screen doesn't repeat an alarm that the manager has just looked at, in
 * milliseconds.
 */
const alarmPause = 10 * 60_000;

/** Returns the device's id, which is in brackets in `equipment_main_code`. */
const deviceIdOf = (code = '') => /\((.*)\)/.exec(code)?.[1] ?? '';

const isEntry = ({ position }: CameraInfo) => position === 'entrance';

const toViewCamera = (camera: Camera): ViewCamera => ({
  device_id: camera.device_id,
  channel_no: Number(camera.channel_no),
  isEntrance: isEntry(camera),
});

/** The cameras of the current venue, and the view that shows them. */
export class VideoStore extends DoorControl {
  /** Id of the venue whose door can't close, while the dialog about it is open; otherwise 0. */
  @observable accessor alarmVenueId = 0;
  #camerasRequest: Promise<Camera[]> | undefined;
  #areCamerasLoaded = false;
  /** Whether the open view shows the door's warnings, with the button that ends an alarm. */
  #showsWarnings = false;
  /** When a view that showed an alarm was last closed, in epoch milliseconds; 0 if the alarm has ended. */
  #alarmSeenAt = 0;

  constructor() {
    super();
    setCoverCheck(() => this.isOpen);
  }

  @computed get full_view(): Camera | undefined {
    return this.list.data.find(({ position }) => position === 'full_view');
  }
  @computed get entrance(): Camera | undefined {
    return this.list.data.find(isEntry);
  }
  /** Stands in for the camera of an entrance that has none. */
  get placeholder(): Camera {
    const device_id = String(this.rootStore.stadium.info.placeholder || 'Z20000001');
    return { id: 0, position: 'entrance', name: '暂无配置', channel_no: 1, device_id, local_path: '' };
  }

  /** Returns the URL of a camera's latest snapshot or, if there is none, of its preview image. */
  cover({ local_path, thumbnail }: Camera): string {
    return local_path ? `file://${local_path}` : this.rootStore.file.commonUrl(thumbnail);
  }

  /** Loads the cameras. Calls during a running request share its response. */
  fetchCoverList(): Promise<Camera[]> {
    if (this.#camerasRequest) return this.#camerasRequest;
    const camerasRequest = this.#fetchCameras();
    this.#camerasRequest = camerasRequest;
    const end = () => {
      if (this.#camerasRequest === camerasRequest) this.#camerasRequest = undefined;
    };
    camerasRequest.then(end, end);
    return camerasRequest;
  }

  /** Returns the cameras. Only loads them if they haven't been loaded yet. */
  async ensureCameras(): Promise<Camera[]> {
    return this.#areCamerasLoaded ? this.list.data : this.fetchCoverList();
  }

  async #fetchCameras() {
    const { data } = await ifSameVenue(equipmentApi.getSupervisorCameras(currentScope().venue));
    const cameras = (data ?? []).map((camera) => ({
      ...camera,
      device_id: deviceIdOf(camera.equipment_main_code),
      local_path: '',
    }));
    this.setList(cameras);
    this.#areCamerasLoaded = true;
    ignoreFailure(this.fetchDeviceImageListPath());
    return this.list.data;
  }

  async fetchDeviceImageListPath() {
    const cameras = this.list.data.map(toViewCamera);
    if (!cameras.length) return;
    await ifSameVenue(this.#prepare(cameras));
    cameraView.askCovers(cameras);
  }

  /**
   * Requests new snapshots without preparing the SDK again, because the camera view may be open. On iOS they
   * arrive by themselves.
   */
  refreshCovers() {
    if (device.os !== 'ios') cameraView.askCovers(this.list.data.map(toViewCamera));
  }

  #prepare(cameras: ViewCamera[]) {
    this.#listen();
    const { cameraKey: appKey, cameraSecret: appSecret } = settings.services;
    const token = async () =>
      (await ignoreFailure(equipmentApi.getAccessToken(appKey)))?.data?.access_token ?? '';
    return cameraView.prepare({ appKey, appSecret, token }, cameras);
  }

  #listen() {
    cameraView.listen({
      openDoor: this.openDoor,
      keepOpenDoor: this.keepOpenDoor,
      closeAlarm: this.closeDoorAlarm,
      askDoor: this.doorSession.refresh,
      rename: (name) => this.showFailureInView(this.updateCameraDisplayDesc(name)),
      cover: this.#setCover,
      setPeriod: (value) => ['0', '1'].includes(value) && this.setDoorTimeSetting(),
      endPeriod: (value) => value === '1' && this.closeTimeSetting(),
      closed: this.clearRnResource,
    });
  }

  #setCover = (path: string, camera?: Pick<ViewCamera, 'device_id' | 'channel_no'>) => {
    const { device_id, channel_no } = camera ?? this.shownCamera ?? {};
    const found = this.list.data.find(
      (one) => one.device_id === device_id && Number(one.channel_no) === Number(channel_no),
    );
    const local_path = path.includes('?') ? path : `${path}?${now().valueOf()}`;
    if (found) runInAction(() => Object.assign(found, { local_path }));
  };

  launchOverallView() {
    return markHandled(this.#loadAndLaunch(this.#mayOpenView(), () => this.full_view, '暂无全景监控'));
  }

  launchEntryView(enableDisplayWarning = false, options: EntryOptions = {}) {
    const { isDoor, fetchDoorOpenSetting, noVideo } = options;
    if (fetchDoorOpenSetting) this.isPeriodLoaded = false;
    const find = () => this.entrance ?? (noVideo ? this.placeholder : undefined);
    const launchOptions = { enableDisplayWarning, isDoor };
    return markHandled(this.#loadAndLaunch(this.#mayOpenView(isDoor), find, '暂无入口监控', launchOptions));
  }

  /** Opens the view for announcements in the hall. Doesn't need the permission to watch. */
  launchSpeaker() {
    const find = () => this.list.data.find(({ note }) => note === 'speaker');
    return markHandled(
      this.#loadAndLaunch(!this.#isDemoWithToast(), find, '暂无语音广播设备', { speak: true }),
    );
  }

  async #loadAndLaunch(
    isAllowed: boolean | Promise<boolean>,
    find: () => Camera | undefined,
    missingText = '',
    options?: LaunchOptions,
  ) {
    // Cancel the launch if the manager leaves the screen. The door's view is an exception, because after an
    // alarm it opens while the previous screens may still be closing.
    const launchGuard = options?.enableDisplayWarning ? ifSameVenue : ifSameScreen;
    if (!(await this.#unlessClosed(launchGuard(Promise.resolve(isAllowed))))) return;
    // Wait for the cameras if they are still loading, and load them again if that has failed.
    if (!this.#areCamerasLoaded) await this.#loading(() => launchGuard(this.fetchCoverList()));
    const camera = find();
    if (camera) await this.#launch(camera, launchGuard, options);
    else this.toast(missingText);
  }

  launchOne(camera: Camera) {
    return markHandled(this.#loadAndLaunch(this.#mayOpenView(), () => camera));
  }

  #isDemoWithToast() {
    const isDemo = this.rootStore.stadium.is_demo_stadium;
    if (isDemo) this.toast(notOnDemoText);
    return isDemo;
  }

  /**
   * Resolves to true if the manager may open the view. Waits for the venue's permissions: after an alarm they
   * may still be loading while the previous screens close.
   */
  async #mayOpenView(isDoor = false) {
    const { permission } = this.rootStore;
    const key = isDoor ? doorPermission : watchPermission;
    await ifSameVenue(permission.refreshFor(key));
    return permission.hasPermissionWithToast(key) && !this.#isDemoWithToast();
  }

  /**
   * Rejects without a message if another screen has been opened meanwhile, for example by a push message: the
   * camera view would cover it.
   */
  #unlessClosed = <T>(step: T | Promise<T>) => ifUnchanged(() => this.closeCount, Promise.resolve(step));

  /**
   * Runs a step while showing a loading toast. `closeCount` is part of the run's name, so that a cancelled
   * launch doesn't block the next one.
   */
  #loading = <T>(callback: () => Promise<T>) =>
    this.#unlessClosed(
      this.fetchWith(`launch ${this.closeCount}`, {
        message: '加载中',
        callback: () => callback().catch(this.rejectWith),
      }),
    );

  async #launch(
    camera: Camera,
    guard: typeof ifSameVenue,
    { enableDisplayWarning = false, isDoor, speak = false }: LaunchOptions = {},
  ) {
    if (!speak) log({ path: logPaths[isDoor ? 'door' : 'picture'] });
    else if (!(await this.#unlessClosed(ifSameVenue(this.#requestMicrophone())))) return;
    const { equipmentSub, stadium } = this.rootStore;
    const { data: listed } = this.list;
    const cameras = (listed.length ? listed : [camera]).map(toViewCamera);
    const prepareView = () => Promise.all([this.#prepare(cameras), ignoreFailure(equipmentSub.ensureGate())]);
    await this.#loading(() => guard(prepareView()));
    this.shownCamera = camera;
    this.isOpen = true;
    this.#showsWarnings = enableDisplayWarning;
    this.doorSession.open();
    const { gate } = equipmentSub;
    const options = {
      name: camera.remark || camera.name,
      speaks: speak,
      warns: enableDisplayWarning,
      keepsOpen: gate && Number(gate.status_keep ?? 0),
      setsPeriod: Boolean(Number(stadium.info.is_control_more_long_open)),
    };
    cameraView.open(toViewCamera(camera), options, cameras);
    if (enableDisplayWarning) {
      // The manager is already watching this venue, for example after tapping the push message. Close the
      // alarm dialog, because it only offers to open this view.
      if (this.alarmVenueId === Number(currentScope().venue)) this.alarmVenueId = 0;
      this.doorSession.refreshIn(firstPollDelay);
    }
    if (isEntry(camera) && !this.isPeriodLoaded) ignoreFailure(this.getDoorOpenSetting());
  }

  /** Requests the microphone permission if it is missing. On iOS the view does this itself. */
  async #requestMicrophone() {
    const { microphone } = permissionHelper;
    if (device.os === 'ios' || (await microphone.check())) return true;
    return (await this.rootStore.alert.tapPermission()) && microphone.request();
  }

  /**
   * Reopens the camera view when the manager leaves the page for editing the period in which the door stays
   * open. Works even if the entrance has no camera.
   */
  reopenDoor() {
    const noVideo = this.shownCamera?.id === this.placeholder.id;
    return this.launchEntryView(true, { isDoor: true, noVideo });
  }

  async updateCameraDisplayDesc(desc = '') {
    const camera = this.shownCamera;
    if (!desc) throw new Failure('不允许设定为空');
    if (!camera?.id) return;
    const params = { id: camera.id, desc, stadium_id: currentScope().venue };
    await this.sendChange('rename', {
      send: () => equipmentApi.postSupervisorCameraUpdateDesc(params),
      onSuccess: () => {
        const listed = this.list.data.find(({ id }) => id === camera.id);
        if (listed) runInAction(() => Object.assign(listed, { remark: desc }));
      },
    });
  }

  get #hasAlarm(): boolean {
    const { buttons } = this.rootStore.equipmentSub.gate_btn_status;
    return Boolean(buttons?.some(({ code }) => code === 'alarm'));
  }

  override clearRnResource() {
    if (this.isOpen && this.#showsWarnings) this.#alarmSeenAt = this.#hasAlarm ? now().valueOf() : 0;
    super.clearRnResource();
  }

  /**
   * Called whenever the AI tab loads. Tells the manager about an alarm that is still on, but not right after
   * they have looked at the door: on Android, closing the camera view reloads the tab, so the dialog would
   * return every time, and nothing else in the app could be used.
   */
  async checkAlarmAlertInStartup() {
    await this.rootStore.equipmentSub.getStadiumGateStatus();
    if (!this.#hasAlarm) this.#alarmSeenAt = 0;
    else if (Math.abs(now().valueOf() - this.#alarmSeenAt) > alarmPause) await this.showAlarmAlert();
  }

  /**
   * Tells the manager about a door alarm. Staff who may not watch the camera aren't told, because they can't
   * do anything about it.
   */
  async showAlarmAlert(venueId = currentScope().venue) {
    const venue = Number(venueId);
    if (!(await ignoreFailure(ifSameUser(this.rootStore.permission.isAllowedAt(venue, watchPermission)))))
      return;
    if (this.isOpen && this.#showsWarnings && venue === Number(currentScope().venue)) {
      cameraView.tell('智能门警报');
      this.doorSession.refresh();
      return;
    }
    // Close the camera view, which would cover the dialog.
    this.hideView();
    this.alarmVenueId = venue;
  }

  /** Switches to the venue with the alarm and opens the camera at its entrance. */
  async showAlarmCamera() {
    const venue = this.alarmVenueId;
    this.alarmVenueId = 0;
    if (await switchToVenue(venue)) await this.launchEntryView(true);
  }

  override resetVenue() {
    super.resetVenue();
    this.#camerasRequest = undefined;
    this.#areCamerasLoaded = false;
    this.#alarmSeenAt = 0;
    this.setList();
  }

  // Don't do this in `resetVenue`: a switch to another venue doesn't end the alarm.
  resetUser() {
    this.alarmVenueId = 0;
  }
}
