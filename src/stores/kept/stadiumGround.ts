import { Base } from 'kovan-state/Base';
import { observable } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumGround: StadiumGroundStore;
  }
}

/** Which panels of the equipment screens are open: courts, court lights, street lights. */
export class StadiumGroundStore extends Base {
  @observable accessor openCloseGroundVisible = false;
  @observable accessor groundLightVisible = false;
  @observable accessor roadLightVisible = false;

  toggleOpenCloseGround() {
    this.openCloseGroundVisible = !this.openCloseGroundVisible;
  }
  toggleGroundLight() {
    this.groundLightVisible = !this.groundLightVisible;
  }
  toggleRoadLight() {
    this.roadLightVisible = !this.roadLightVisible;
  }
}
