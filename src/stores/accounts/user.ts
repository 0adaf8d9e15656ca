import type { VenueRecord } from 'kovan-stadium/venue/types';
import { Base } from 'kovan-state/Base';
import { isRefusal } from 'kovan-util/apiResult';
import { dayjs } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { toYuanWithFen } from 'kovan-util/money';
import { settings } from 'kovan-util/settings';
import { computed, observable, observableRef, runInAction } from 'mobx';
import { reloadUser } from './profile';
import { stadiumUserService } from './stadiumUserService';
import { tokenStorage } from './tokenStorage';
import type { StadiumUserInfo, UserRecord } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    user: UserStore;
  }
}

export const UN_APPLY = 0;
export const APPLY_WITHOUT_INVITE_CODE = 1;
export const APPLY_WITH_INVITE_CODE = 2;
export const ONLINE = 3;

const shopManager = 5;
const defaultAvatar = '/assets/user/m_1.png';
const noStatistics = { bills: 0, hours: 0, run: 0, stadiums: 0 };

const yearMonth = (date?: string) => (isZero(date) ? undefined : dayjs(date).format('YYYY年MM月'));

/** Converts the venue in a manager's application to join the platform into a venue record. */
function toApplyingVenue(venue: NonNullable<StadiumUserInfo['stadium']>) {
  const id = Number(venue.stadium_id) > 0 ? 0 : venue.id;
  const isListed = Boolean(venue.is_online && !Number(venue.apply_id));
  return {
    ...venue,
    id: isListed ? 0 : id,
    src_id: isListed ? id : 0,
    src_is_online: isListed,
    is_online: false,
    name: venue.stadium_name,
    role_name: '馆长',
    role_id: 2,
  };
}

/** The signed-in user and their roles. */
export class UserStore extends Base<UserRecord> {
  @observableRef accessor stadium: VenueRecord | undefined;
  @observableRef accessor wechat_stadium: VenueRecord | null | undefined;
  @observableRef accessor userStadium: VenueRecord | undefined;
  /** Kept for the `coach` store, which may load later than this record. */
  coach: StadiumUserInfo['coach'];
  @observable accessor role_id = 0;
  @observable accessor is_stadium_manager = false;
  @observable accessor is_coach = false;
  @observable accessor is_shop_manager = false;
  /**
   * How far the manager has got in joining the platform: from `UN_APPLY` (0) to `ONLINE` (3), or -1 until the
   * user's record has loaded.
   */
  @observable accessor invite_status = -1;
  @observable accessor qrcodeState = false;
  @observable accessor login_from = 0;
  customer_service_phone = settings.customerServicePhone;

  @computed get isUnApply() {
    return this.invite_status === UN_APPLY;
  }
  @computed get isApplyWithoutInviteCode() {
    return this.invite_status === APPLY_WITHOUT_INVITE_CODE;
  }
  @computed get isApplyWithInviteCode() {
    return this.invite_status === APPLY_WITH_INVITE_CODE;
  }
  @computed get isApplyOnline() {
    return this.invite_status === ONLINE;
  }
  @computed get validRealname() {
    return Number(this.info.identity_status) > 0;
  }
  @computed get hasFace() {
    return this.info.face_photo !== '';
  }
  @computed get is_master() {
    return Number(this.info.is_master) === 1;
  }
  isMaster() {
    return this.is_master;
  }
  @computed get is_debug() {
    return Number(this.info.is_debug) > 0;
  }
  birthdayText(record: UserRecord) {
    return yearMonth(record.birth_day) ?? '请选择';
  }
  sexText(record: UserRecord) {
    if (!Number(record.sex)) return '请选择';
    return Number(record.sex) === 1 ? '男' : '女';
  }
  @computed get avatar(): string {
    return this.rootStore.file.commonUrl(this.info.avatar || defaultAvatar, { size: 80 });
  }
  @computed get wechatAvatar(): string {
    return this.rootStore.file.commonUrl(this.info.wechat_avatar, { size: 80 });
  }
  @computed get platformBalance() {
    return toYuanWithFen(this.info.balance);
  }
  @computed get birthday() {
    return yearMonth(this.info.birth_day);
  }
  @computed get statictis() {
    return this.info.statistic_info ?? noStatistics;
  }

  isLogin(): boolean {
    return Number(this.info?.id) > 0;
  }

  setRoleId(id = 0) {
    this.role_id = id;
  }

  init() {
    return this.rootStore.init.afterFetchUserInfo();
  }

  hasStadiumManagerAndOther() {
    return this.is_stadium_manager && (this.is_coach || this.is_shop_manager);
  }

  setAttr(name: keyof UserRecord) {
    return (value: unknown) => {
      this.info[name] = value;
    };
  }

  toggleQRCodeState(state = false) {
    this.qrcodeState = state;
  }

  updateAvatar(url: string) {
    return this.#save('avatar', url, stadiumUserService.postUserAvatar);
  }

  updateFace(path: string) {
    return this.#save('face_photo', path, stadiumUserService.postUserFace);
  }

  updateSex(sex: number) {
    return this.#save('sex', sex, stadiumUserService.postUserSex);
  }

  updateBirthday(date: string) {
    return this.#save('birth_day', date, stadiumUserService.postUserBirthday);
  }

  async #save<Value>(name: keyof UserRecord, value: Value, send: (value: Value) => Promise<unknown>) {
    await this.sendChange(`save ${name}`, {
      message: '正在保存中',
      send: () => send(value),
      reload: reloadUser,
    });
    this.setAttr(name)(value);
    return true;
  }

  clearUserType() {
    this.is_coach = false;
    this.is_stadium_manager = false;
    this.is_shop_manager = false;
    this.role_id = 0;
    this.invite_status = -1;
    this.login_from = -1;
    this.userStadium = undefined;
    this.stadium = undefined;
  }

  /**
   * Loads the signed-in user from the server. If `withInit` is false, the app stays on its current screen.
   */
  async fetchInfo(withInit = true): Promise<UserRecord> {
    const { auth, boot } = this.rootStore;
    this.clearUserType();
    await boot.loadStores();
    await auth.setIsMaster();
    let response: StadiumUserInfo;
    try {
      const fields = { ...auth.account, retryTime: 3 };
      response = (await stadiumUserService.getStadiumUserInfo(fields)).data ?? {};
    } catch (cause) {
      if (isRefusal(cause)) await tokenStorage.clearUser();
      return this.reject(cause);
    }
    if (!response.user) {
      await tokenStorage.clearUser();
      return this.reject('数据异常');
    }
    const { user } = response;
    runInAction(() => this.#applyResponse(response, user));
    await tokenStorage.setUser(user, this.is_stadium_manager);
    if (withInit) this.init();
    return user;
  }

  #applyResponse(userInfo: StadiumUserInfo, user: UserRecord) {
    const { stadiumUser, stadiumManager, coach } = this.rootStore;
    this.stadium = userInfo.stadium ? toApplyingVenue(userInfo.stadium) : undefined;
    this.wechat_stadium = userInfo.wechat_stadium;
    stadiumUser?.setInfo(userInfo.stadium_user);
    this.setInfo(user);
    this.invite_status = Number(userInfo.invite_status) || 0;
    stadiumManager?.setInfo(userInfo.stadium_manager);
    this.coach = userInfo.coach;
    coach?.setInfo(userInfo.coach);
    this.is_stadium_manager = Boolean(userInfo.stadium_manager);
    this.is_coach = Boolean(userInfo.coach);
    this.is_shop_manager = Number(userInfo.member?.member_type) === shopManager;
  }

  /**
   * Signs the user out. Clears their data in the app and the stored sign-in, even if one of the steps fails.
   * Data stored on the device under the user's own keys is kept, such as the draft of an application form.
   */
  logout() {
    return this.baseFetch('logout', async () => {
      const { applyController, auth, stadium, nav, init } = this.rootStore;
      this.clearUserType();
      await Promise.allSettled([
        applyController?.storeOpenDraft(),
        tokenStorage.clearUser(),
        stadium?.reset(),
      ]);
      // Don't `await` between these steps: pending work could run while the user is only partly signed out.
      const forgotten = auth.setToken('');
      nav.reset('Login');
      this.toastClose();
      this.setInfo({});
      await Promise.all([forgotten, init?.afterLogout()]);
    });
  }

  resetUser() {
    this.clearUserType();
    this.wechat_stadium = undefined;
    this.coach = undefined;
    this.qrcodeState = false;
    this.setInfo({});
  }
}
