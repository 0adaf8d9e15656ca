import { Base } from 'kovan-state/Base';
import { observable } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumGround: StadiumGroundStore;
  }
}

/**
 * State of the equipment screens: whether the panels for the courts, the court lights and the street lights
 * are open.
 */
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
