import { rowsOf } from 'kovan-component/list/PagedList';
import { Base } from 'kovan-state/Base';
import { place } from 'kovan-state/scope';
import { Failure, quietly } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { observable } from 'mobx';
import { ClubVisit } from './ClubVisit';
import { clubService } from './clubService';
import { inClub } from './context';
import { refreshClubs } from './events';

/** The home of a club, which is its chat, and the box with the platform's messages. */
export class ChatController extends Base {
  /** The box holds something new. */
  @observable accessor isShowChatBoxRedIcon = false;

  /**
   * Opens the home of the current club once its record has come; with `replace` in the place of this screen. Never
   * fails, and answers whether it has opened.
   */
  async goChatIndexPage(replace = false): Promise<boolean> {
    const { club, nav, stadiumManager } = this.rootStore;
    try {
      const record = club.clubInfoManagerControllerInstance.getClubDetail();
      // Without knowing the manager its talk would be closed to him.
      await whileAsked(place, Promise.all([record, stadiumManager.getPlayerId()]));
    } catch (cause) {
      if (Failure.from(cause).stale) return false;
      this.toast('网络异常，请稍后再试');
      // Another manager may have closed it.
      refreshClubs();
      return false;
    }
    const chatParams = {
      userId: String(stadiumManager.info.user_id ?? ''),
      enableInvite: false,
      platform: 1,
      sessionId: club.info.session_id,
    };
    const exists = nav.exists('ChatIndexPage');
    if (exists) nav[replace ? 'replace' : 'navigate']('ChatIndexPage', { chatParams });
    return exists;
  }

  /** For the home's arrow and back key. */
  onChatIndexGoBack() {
    this.rootStore.club.goStadiumClubsPage();
    return true;
  }

  /** The home has opened. Answers the visit, which ends when it closes. */
  enter(): ClubVisit {
    const visit = new ClubVisit(this.rootStore);
    visit.begin();
    this.isShowChatBoxRedIcon = false;
    quietly(this.onCheckChatBoxUnread());
    return visit;
  }

  async onCheckChatBoxUnread() {
    const { data } = await inClub(clubService.getUnreadMessages());
    this.isShowChatBoxRedIcon = rowsOf(data).length > 0;
  }

  /** The box shows what is in it: all of that has been read. */
  onMessageBoxRead() {
    this.isShowChatBoxRedIcon = false;
    quietly(inClub(clubService.postMessageBoxHadRead()).catch(this.rejectWith));
  }

  resetVenue() {
    this.isShowChatBoxRedIcon = false;
  }
}
