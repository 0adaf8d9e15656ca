import { rootStore } from 'kovan-state/rootStore';
import { ApplyCheckStore } from './applyCheck';
import { ApplyController } from './applyController';
import { ApplyTempDataStore } from './applyTempData';
import { ContactService } from './contactService';
import { ApplyJoinStore } from './form/applyJoin';
import { StadiumInfoStore } from './form/stadiumInfo';
import { JoinApplyStore } from './joinApply';
import { StadiumManagerAiSignStore } from './stadiumManagerAiSign';

export function registerApplyStores() {
  rootStore.addMulti({
    applyCheck: new ApplyCheckStore(),
    applyController: new ApplyController(),
    stadiumInfo: new StadiumInfoStore(),
    applyJoin: new ApplyJoinStore(),
    applyJoinWithNewStadium: new ApplyJoinStore(true),
    joinApply: new JoinApplyStore(),
    applyContactService: new ContactService(),
    applyTempData: new ApplyTempDataStore(),
    stadiumManagerAiSign: new StadiumManagerAiSignStore(),
  });
}
