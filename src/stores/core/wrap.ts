import { Base } from 'kovan-state/Base';
import { observableRef } from 'mobx';
import type { ComponentType } from 'react';

declare module 'kovan-state/rootStore' {
  interface Stores {
    wrap: WrapStore;
  }
}

const nothing = () => {};

/** The save button in a header runs what the screen below it has set last. */
export class WrapStore extends Base {
  @observableRef accessor callback: () => void = nothing;
  @observableRef accessor vm: ComponentType | undefined;

  setCallback(action: () => void = nothing) {
    this.callback = action;
  }

  setComponent(component: ComponentType) {
    this.vm = component;
  }

  onTap() {
    this.callback();
  }
}
