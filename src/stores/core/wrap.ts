import { Base } from 'kovan-state/Base';
import { observableRef } from 'mobx';
import type { ComponentType } from 'react';

declare module 'kovan-state/rootStore' {
  interface Stores {
    wrap: WrapStore;
  }
}

const noop = () => {};

/** Connects a header's save button to the screen below it: the button runs the callback that was set last. */
export class WrapStore extends Base {
  @observableRef accessor callback: () => void = noop;
  @observableRef accessor vm: ComponentType | undefined;

  setCallback(action: () => void = noop) {
    this.callback = action;
  }

  setComponent(component: ComponentType) {
    this.vm = component;
  }

  onTap() {
    this.callback();
  }
}
