import { rootStore } from 'kovan-state/rootStore';
import { AIStore } from './ai';
import { HomeStore } from './home';
import { HomeRefreshStore } from './homeRefresh';
import { HomeStadiumManagerStore } from './homeStadiumManager';
import { HomeTabStore } from './homeTab';
import { MessageStore } from './message';
import { StadiumOnlineDowncountStore } from './stadiumOnlineDowncount';

export function registerHomeStores() {
  rootStore.addMulti({
    homeTab: new HomeTabStore(),
    ai: new AIStore(),
    homeStadiumManager: new HomeStadiumManagerStore(),
    home: new HomeStore(),
    homeRefresh: new HomeRefreshStore(),
    stadiumOnlineDowncount: new StadiumOnlineDowncountStore(),
    message: new MessageStore(),
  });
}
