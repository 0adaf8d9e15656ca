import { rowsOf } from 'kovan-component/list/PagedList';
import { Base } from 'kovan-state/Base';
import { screenKey } from 'kovan-state/scope';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { observable } from 'mobx';
import { ClubVisit } from './ClubVisit';
import { clubService } from './clubService';
import { ifSameClub } from './context';
import { refreshClubs } from './events';

/**
 * Opens a club's home page, which is its chat, and tracks whether the club's message box has unread
 * messages.
 */
export class ChatController extends Base {
  /** Whether the message box has unread messages. */
  @observable accessor isShowChatBoxRedIcon = false;

  /**
   * Loads the current club and opens its home page. If `replace` is true, the home page replaces the
   * current screen. Never rejects: resolves to true if the home page has opened, otherwise to false.
   */
  async goChatIndexPage(replace = false): Promise<boolean> {
    const { club, nav, stadiumManager } = this.rootStore;
    try {
      const record = club.clubInfoManagerControllerInstance.getClubDetail();
      // Don't open the chat if the manager's player id can't be loaded: the messaging service needs it.
      await ifUnchanged(screenKey, Promise.all([record, stadiumManager.getPlayerId()]));
    } catch (cause) {
      if (Failure.from(cause).stale) return false;
      this.toast('网络异常，请稍后再试');
      // Reload the list of clubs: another manager may have closed this one.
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

  /** Handles the back arrow and the back key of the club's home page. */
  onChatIndexGoBack() {
    this.rootStore.club.goStadiumClubsPage();
    return true;
  }

  /** Starts a visit when the club's home page opens. The caller ends the visit when the screen closes. */
  startVisit(): ClubVisit {
    const visit = new ClubVisit(this.rootStore);
    visit.begin();
    this.isShowChatBoxRedIcon = false;
    ignoreFailure(this.onCheckChatBoxUnread());
    return visit;
  }

  async onCheckChatBoxUnread() {
    const { data } = await ifSameClub(clubService.getUnreadMessages());
    this.isShowChatBoxRedIcon = rowsOf(data).length > 0;
  }

  /** Marks all messages as read, once the message box has shown them. */
  onMessageBoxRead() {
    this.isShowChatBoxRedIcon = false;
    ignoreFailure(ifSameClub(clubService.postMessageBoxHadRead()).catch(this.rejectWith));
  }

  resetVenue() {
    this.isShowChatBoxRedIcon = false;
  }
}
