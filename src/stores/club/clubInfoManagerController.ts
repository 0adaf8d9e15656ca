import { notice } from 'kovan-state/alerts';
import type { RecordForm } from 'kovan-state/RecordForm';
import { currentScope } from 'kovan-state/scope';
import { requireRecord } from 'kovan-util/apiResult';
import { ClubController } from './ClubController';
import { clubService } from './clubService';
import { ifSameClub, isClubGone } from './context';
import { refreshClubs } from './events';
import type { ClubInfo } from './types';

export const clubTextsOf = ({ club_name, club_description }: Partial<ClubInfo>) => ({
  name: club_name ?? '',
  desc: club_description ?? '',
});

export type ClubTexts = ReturnType<typeof clubTextsOf>;

/** Loads, creates, edits, mutes and closes a club. */
export class ClubInfoManagerController extends ClubController {
  /** Reloads the current club's record. */
  async getClubDetail() {
    const { club } = this.rootStore;
    const show = club.beginLoad();
    const { data } = await requireRecord(ifSameClub(clubService.getClubDetail()), '暂无俱乐部信息');
    show(data);
  }

  /**
   * Creates a club and makes it the current one. Resolves to true if its home page has opened in place of
   * the form.
   */
  async postAddClub(form: RecordForm<ClubTexts>): Promise<boolean> {
    const { club } = this.rootStore;
    const { name: club_name, desc: club_description } = form.data;
    const { data: id } = await form.sendChange('save', {
      send: () => clubService.postAddClub({ club_name, club_description }),
      message: '正在处理中',
      successText: '俱乐部创建成功～',
      reload: refreshClubs,
      repeatGuard: { key: `club ${currentScope().venue}`, action: '创建', shownIn: '俱乐部列表' },
    });
    club.choose(id);
    return club.chatControllerInstance.goChatIndexPage(true);
  }

  async postEditClub(form: RecordForm<ClubTexts>) {
    const { club } = this.rootStore;
    const read = () => this.getClubDetail().then(() => clubTextsOf(club.info));
    const texts = () => ({ club_name: form.data.name, club_description: form.data.desc });
    await this.changeClub('postEditClub', {
      before: () => form.catchUp(read(), { name: '俱乐部名称', desc: '简介' }),
      send: () => form.saving(clubService.postEditClub(texts())),
      successText: '修改成功～',
    });
    club.change(texts());
  }

  /** Mutes everybody except the manager (1), or lets everybody talk again (0). */
  async postForbidTalking(is_forbid_talking: 0 | 1) {
    await this.changeClub('postForbidTalking', {
      send: () => clubService.postForbidTalking({ is_forbid_talking }),
    });
    this.rootStore.club.change({ is_forbid_talking });
  }

  /** Closes the club permanently and returns to the list of clubs. */
  async onCloseClub() {
    await this.sendChange('onCloseClub', {
      send: () => clubService.postCloseClub().then(() => true),
      message: '正在处理中',
      reload: refreshClubs,
      onRefused: ({ message }) => message && notice({ title: message, alertText: '知道了' }),
      repeatGuard: {
        key: `closing ${this.rootStore.club.id}`,
        action: '注销',
        shownIn: '俱乐部列表',
        // Load the club to find out whether it is closed: for a closed club, the servers return an error
        // instead of a record.
        findExisting: () =>
          clubService.getClubDetail().then(
            () => undefined,
            (cause) => isClubGone(cause) || undefined,
          ),
      },
    });
    this.#leaveClub();
  }

  /** Leaves a club that another manager has closed, or that this manager may no longer run. */
  onClubLost(message: string) {
    this.toast(message);
    this.#leaveClub();
  }

  #leaveClub() {
    const { club } = this.rootStore;
    refreshClubs();
    club.goStadiumClubsPage();
    club.choose(0);
  }
}
