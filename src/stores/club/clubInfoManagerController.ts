import { notice } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import { Failure } from 'kovan-util/failure';
import { clubService } from './clubService';
import { inClub } from './context';
import { refreshClubs } from './events';

const processing = '正在处理中';

/** What a manager does with a club as a whole. */
export class ClubInfoManagerController extends Base {
  /** Reads the current club anew. */
  async getClubDetail() {
    const { club } = this.rootStore;
    const show = club.ask();
    const { data } = await inClub(clubService.getClubDetail());
    show(data);
  }

  /** Makes a club, which is the current one from then on. Answers whether its home has opened, in the form's place. */
  postAddClub(club_name: string, club_description: string): Promise<boolean> {
    return this.fetchWith('postAddClub', {
      message: processing,
      callback: async () => {
        const texts = { club_name, club_description };
        const { data } = await inClub(clubService.postAddClub(texts)).catch(this.rejectWith);
        const { club } = this.rootStore;
        club.choose(data);
        this.toast('俱乐部创建成功～');
        refreshClubs();
        return club.chatControllerInstance.goChatIndexPage(true);
      },
    });
  }

  postEditClub(club_name: string, club_description: string) {
    return this.fetchWith('postEditClub', {
      message: processing,
      callback: async () => {
        const texts = { club_name, club_description };
        await inClub(clubService.postEditClub(texts)).catch(this.rejectWith);
        this.rootStore.club.change(texts);
        this.toast('修改成功～');
        refreshClubs();
      },
    });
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
      message: processing,
      callback: async () => {
        const { club } = this.rootStore;
        try {
          await inClub(clubService.postCloseClub());
        } catch (cause) {
          const { message } = Failure.from(cause);
          if (message) notice({ title: message, alertText: '知道了' });
          return this.reject(cause);
        }
        refreshClubs();
        club.goStadiumClubsPage();
        club.choose(0);
      },
    });
  }
}
