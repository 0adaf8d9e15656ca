/*
 * Stores measured positions so that a pop-up can be placed beside an element measured elsewhere.
 * Each setter replaces the whole object.
 */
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

/**
 * All four fields start with this same object, so changing it in place would move them all. Pass
 * the setters a new object, since the fields are tracked by reference.
 */
const unknownPosition: Position = { top: 0, width: 0, height: 0 };

/** Screen positions of the elements next to which pop-ups are placed. */
export class PositionStore extends Base {
  @observableRef accessor billSearchTab = unknownPosition;
  @observableRef accessor aiTabStadium = unknownPosition;
  @observableRef accessor aiTabKoRobot = unknownPosition;
  @observableRef accessor aiTabNewService = unknownPosition;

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
