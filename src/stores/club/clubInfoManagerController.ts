import { notice } from 'kovan-state/alerts';
import type { RecordForm } from 'kovan-state/RecordForm';
import { currentScope } from 'kovan-state/scope';
import { existing } from 'kovan-util/apiResult';
import { ClubController } from './ClubController';
import { clubService } from './clubService';
import { inClub, isGone } from './context';
import { refreshClubs } from './events';
import type { ClubInfo } from './types';

export const textsOf = ({ club_name, club_description }: Partial<ClubInfo>) => ({
  name: club_name ?? '',
  desc: club_description ?? '',
});

export type ClubTexts = ReturnType<typeof textsOf>;

/** What a manager does with a club as a whole. */
export class ClubInfoManagerController extends ClubController {
  /** Reads the current club anew. */
  async getClubDetail() {
    const { club } = this.rootStore;
    const show = club.ask();
    const { data } = await existing(inClub(clubService.getClubDetail()), '暂无俱乐部信息');
    show(data);
  }

  /** Makes a club, which is the current one from then on. Answers whether its home has opened, in the form's place. */
  async postAddClub(form: RecordForm<ClubTexts>): Promise<boolean> {
    const { club } = this.rootStore;
    const { name: club_name, desc: club_description } = form.data;
    const { data: id } = await form.sendChange('save', {
      send: () => clubService.postAddClub({ club_name, club_description }),
      message: '正在处理中',
      done: '俱乐部创建成功～',
      reload: refreshClubs,
      once: { of: `club ${currentScope().venue}`, act: '创建', records: '俱乐部列表' },
    });
    club.choose(id);
    return club.chatControllerInstance.goChatIndexPage(true);
  }

  async postEditClub(form: RecordForm<ClubTexts>) {
    const { club } = this.rootStore;
    const read = () => this.getClubDetail().then(() => textsOf(club.info));
    const texts = () => ({ club_name: form.data.name, club_description: form.data.desc });
    await this.changeClub('postEditClub', {
      before: () => form.catchUp(read(), { name: '俱乐部名称', desc: '简介' }),
      send: () => form.saving(clubService.postEditClub(texts())),
      done: '修改成功～',
    });
    club.change(texts());
  }

  /** Nobody but the manager may talk, or everybody again. */
  async postForbidTalking(is_forbid_talking: 0 | 1) {
    await this.changeClub('postForbidTalking', {
      send: () => clubService.postForbidTalking({ is_forbid_talking }),
    });
    this.rootStore.club.change({ is_forbid_talking });
  }

  /** Closes the club for good, and leads back to the list. */
  async onCloseClub() {
    await this.sendChange('onCloseClub', {
      send: () => clubService.postCloseClub().then(() => true),
      message: '正在处理中',
      reload: refreshClubs,
      refused: ({ message }) => message && notice({ title: message, alertText: '知道了' }),
      once: {
        of: `closing ${this.rootStore.club.id}`,
        act: '注销',
        records: '俱乐部列表',
        // They refuse to tell of a club that is closed.
        found: () =>
          clubService.getClubDetail().then(
            () => undefined,
            (cause) => isGone(cause) || undefined,
          ),
      },
    });
    this.#leaveClub();
  }

  /** Somebody else has closed it, or has taken it from this person. */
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
