import { notice } from 'kovan-state/alerts';
import { Failure } from 'kovan-util/failure';
import { ClubController } from './ClubController';
import { clubService } from './clubService';
import { inClub } from './context';
import { refreshClubs } from './events';

/** What a manager does with a club as a whole. */
export class ClubInfoManagerController extends ClubController {
  /** Reads the current club anew. */
  async getClubDetail() {
    const { club } = this.rootStore;
    const show = club.ask();
    const { data } = await inClub(clubService.getClubDetail());
    show(data);
  }

  /** Makes a club, which is the current one from then on. Answers whether its home has opened, in the form's place. */
  postAddClub(club_name: string, club_description: string): Promise<boolean> {
    const { club } = this.rootStore;
    const post = () =>
      clubService.postAddClub({ club_name, club_description }).catch((cause) => {
        // It may exist all the same.
        refreshClubs();
        throw cause;
      });
    return this.send('postAddClub', post, (id) => {
      club.choose(id);
      this.toast('俱乐部创建成功～');
      refreshClubs();
      return club.chatControllerInstance.goChatIndexPage(true);
    });
  }

  postEditClub(club_name: string, club_description: string) {
    const texts = { club_name, club_description };
    return this.send(
      'postEditClub',
      () => clubService.postEditClub(texts),
      () => {
        this.rootStore.club.change(texts);
        this.toast('修改成功～');
        refreshClubs();
      },
    );
  }

  /** Nobody but the manager may talk, or everybody again. */
  postForbidTalking(is_forbid_talking: 0 | 1) {
    return this.baseFetch('postForbidTalking', async () => {
      await inClub(clubService.postForbidTalking({ is_forbid_talking })).catch(this.rejectWith);
      this.rootStore.club.change({ is_forbid_talking });
      refreshClubs();
    });
  }

  /** Closes the club for good, and leads back to the list. */
  onCloseClub() {
    return this.fetchWith('onCloseClub', {
      message: '正在处理中',
      callback: async () => {
        try {
          await inClub(clubService.postCloseClub());
        } catch (cause) {
          const { message } = Failure.from(cause);
          if (message) notice({ title: message, alertText: '知道了' });
          return this.reject(cause);
        }
        this.#leaveClub();
      },
    });
  }

  /** Somebody else has closed it. */
  onClubGone(message: string) {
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
