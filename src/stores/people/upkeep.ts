import { rootStore } from 'kovan-state/rootStore';
import { ManageStaffStore, ManageVipStore } from '../kept/personEditors';
import { ManageStadiumStore } from './manageStadium';
import { StadiumCUserStore } from './stadiumCUser';

/** The venue's people whom the home does without. */
export function registerPeopleUpkeepStores() {
  rootStore.addStore('stadiumCUser', new StadiumCUserStore());
  rootStore.addStore('manageStadium', new ManageStadiumStore());
  rootStore.addStore('manageVip', new ManageVipStore());
  rootStore.addStore('manageStaff', new ManageStaffStore());
}
