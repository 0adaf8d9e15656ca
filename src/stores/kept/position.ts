import { Base } from 'kovan-state/Base';
import { observableRef } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    position: PositionStore;
  }
}

export interface Position {
  top: number;
  width: number;
  height: number;
  left?: number;
}

const nowhere: Position = { top: 0, width: 0, height: 0 };

/** Where elements lie on the screen that popups are placed beside. */
export class PositionStore extends Base {
  @observableRef accessor billSearchTab = nowhere;
  @observableRef accessor aiTabStadium = nowhere;
  @observableRef accessor aiTabKoRobot = nowhere;
  @observableRef accessor aiTabNewService = nowhere;

  setBillSearchTab(position: Position) {
    this.billSearchTab = position;
  }
  setAITabStadium(position: Position) {
    this.aiTabStadium = position;
  }
  setAITabKoRobot(position: Position) {
    this.aiTabKoRobot = position;
  }
  setAITabNewService(position: Position) {
    this.aiTabNewService = position;
  }
}
