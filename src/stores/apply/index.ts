import { rootStore } from 'kovan-state/rootStore';
import { ApplyStateStore } from '../kept/applyState';
import { StadiumGroundPriceStore } from '../kept/stadiumGroundPrice';
import { StadiumInfoGroundStore } from '../kept/stadiumInfoGround';
import { StadiumInfoPriceStore } from '../kept/stadiumInfoPrice';
import { ApplyCheckStore } from './applyCheck';
import { ApplyController } from './applyController';
import { ApplyTempDataStore } from './applyTempData';
import { ContactRecord, ContactService } from './contactService';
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
    applyRecord: new ContactRecord(),
    applyState: new ApplyStateStore(),
    applyTempData: new ApplyTempDataStore(),
    stadiumManagerAiSign: new StadiumManagerAiSignStore(),
    stadiumInfoGround: new StadiumInfoGroundStore(),
    stadiumInfoPrice: new StadiumInfoPriceStore(),
    stadiumGroundPrice: new StadiumGroundPriceStore(),
  });
}
