import { rootStore } from 'kovan-state/rootStore';
import { StadiumCMemberStore } from './stadiumCMember';
import { StadiumVipSettingStore } from './stadiumVipSetting';

export function registerMemberStores() {
  rootStore.addStore('stadiumCMember', new StadiumCMemberStore());
  rootStore.addStore('stadiumVipSetting', new StadiumVipSettingStore());
}
