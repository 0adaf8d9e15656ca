import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { DialogIntroStore } from '../kept/dialogIntro';
import { PositionStore } from '../kept/position';
import { AIStore } from './ai';
import { HomeStore } from './home';
import { HomeRefreshStore } from './homeRefresh';
import { HomeStadiumManagerStore } from './homeStadiumManager';
import { HomeTabStore } from './homeTab';
import { MessageStore } from './message';
import { StadiumOnlineDowncountStore } from './stadiumOnlineDowncount';

declare module 'kovan-state/rootStore' {
  interface Stores {
    notice: Base;
  }
}

/** What the home screens show of the current venue, and when it is loaded. */
export function registerHomeStores() {
  rootStore.addMulti({
    homeTab: new HomeTabStore(),
    ai: new AIStore(),
    homeStadiumManager: new HomeStadiumManagerStore(),
    home: new HomeStore(),
    homeRefresh: new HomeRefreshStore(),
    position: new PositionStore(),
    dialogIntro: new DialogIntroStore(),
    stadiumOnlineDowncount: new StadiumOnlineDowncountStore(),
    message: new MessageStore(),
    notice: new Base(),
  });
}
