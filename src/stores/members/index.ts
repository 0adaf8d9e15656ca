import { rootStore } from 'kovan-state/rootStore';
import { StadiumVipSettingStore } from './stadiumVipSetting';

export function registerMemberStores() {
  rootStore.addStore('stadiumVipSetting', new StadiumVipSettingStore());
}
