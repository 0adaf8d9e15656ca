import { get, post } from 'kovan-util/service';
import { observable } from 'mobx';
import { Base } from '../Base';
import { currentScope, ifSameVenue } from '../scope';

declare module '../rootStore' {
  interface Stores {
    setting: SettingStore;
  }
}

const service = {
  getConfig: get('stadium-user/get-config', (venueId: number) => ({ stadium_id: venueId })).returns<Partial<
    Record<'is_disable_bill_msg' | 'is_disable_bill_sms', number | string>
  > | null>(),
  saveNotice: post('stadium-user/save-bill-notice-config', { name: '', status: 0, stadium_id: 0 }),
  saveNickname: post('stadium-user/update-nickname', (nickname: string) => ({ nickname })),
};

type Notice = 'msg' | 'sms';

/** The signed-in user's settings: notifications about orders, and the nickname. */
export class SettingStore extends Base {
  /** 1 if in-app notifications about orders are off. `is_disable_bill_sms` is the same for text messages. */
  @observable accessor is_disable_bill_msg = 0;
  @observable accessor is_disable_bill_sms = 0;

  get isLoadingNotices() {
    return this.loading(`fetchBillNoticeEnable${currentScope().venue}`);
  }

  fetchBillNoticeEnable() {
    const { venue } = currentScope();
    return this.baseFetch(
      `fetchBillNoticeEnable${venue}`,
      async () => {
        const { data } = await ifSameVenue(service.getConfig(venue));
        this.is_disable_bill_msg = Number(data?.is_disable_bill_msg) || 0;
        this.is_disable_bill_sms = Number(data?.is_disable_bill_sms) || 0;
      },
      [],
      false,
    );
  }

  toggleBillNotification() {
    return this.#toggle('msg');
  }

  toggleSmsNotification() {
    return this.#toggle('sms');
  }

  async #toggle(name: Notice) {
    const field = `is_disable_bill_${name}` as const;
    const status = this[field] ? 0 : 1;
    const [question, message] = status
      ? ['关闭后，您将接收不到用户的下单通知，确定关闭订单通知？', '正在关闭中']
      : ['开启后，您将接收到用户的下单通知，确定开启订单通知？', '正在开启中...'];
    if (!(await this.rootStore.alert.tapConfirmBase({ contentText: question }))) return;
    const stadium_id = currentScope().venue;
    await this.sendChange('toggleNotification', {
      message,
      send: () => service.saveNotice({ name, status, stadium_id }),
      reload: this.fetchBillNoticeEnable,
    });
    this[field] = status;
  }

  /** Saves the user's nickname, then calls `reload` to load the user's record again. */
  async saveUsername(name: string, reload?: () => unknown) {
    if (!name) return this.rejectWith('请输入昵称');
    await this.sendChange('saveUsername', {
      message: '正在保存中',
      send: () => service.saveNickname(name),
      reload,
    });
    this.rootStore.user.info.username = name;
  }

  resetVenue() {
    this.is_disable_bill_msg = 0;
    this.is_disable_bill_sms = 0;
  }
}
