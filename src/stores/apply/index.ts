import { rootStore } from 'kovan-state/rootStore';
import { ApplyController } from './applyController';
import { ApplyJoinStore } from './form/applyJoin';
import { StadiumInfoStore } from './form/stadiumInfo';

export function registerApplyStores() {
  rootStore.addMulti({
    applyController: new ApplyController(),
    stadiumInfo: new StadiumInfoStore(),
    applyJoin: new ApplyJoinStore(),
    applyJoinWithNewStadium: new ApplyJoinStore(),
  });
}
