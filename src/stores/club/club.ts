import { chatClient } from 'kovan-chat-helper/api';
import { chatSession } from 'kovan-chat-helper/session';
import { Base } from 'kovan-state/Base';
import { setBaseUrl, setToken } from 'kovan-util/api';

declare module 'kovan-state/rootStore' {
  interface Stores {
    club: ClubStore;
  }
}

/** The venue's clubs. */
export class ClubStore extends Base {
  /** Tells the venue's app from that of the players. */
  readonly client = 'kovanstadium';

  readonly theme = { themeBlack: true };
  /** Minutes that a game must keep from now; the configuration tells. */
  advanceMinutes = 0;
  chatControllerInstance?: { onResume(): void };

  setStore(rootStore: Base['rootStore']) {
    super.setStore(rootStore);
    // The environment was chosen before this store was made.
    this.setClubChatBaseUrl(rootStore.env.getBaseChatUrl());
  }

  resetUser() {
    chatSession.end();
  }

  setToken(token: string) {
    setToken(token);
  }

  setClubBaseUrl(url: string) {
    setBaseUrl(url);
  }

  setClubChatBaseUrl(url: string) {
    chatClient.setBaseUrl(url);
  }
}
