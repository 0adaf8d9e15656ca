import { rootStore } from 'kovan-state/rootStore';
import { BootStore } from 'kovan-state/stores/boot';
import { DevStore } from 'kovan-state/stores/dev';
import { DeviceStore } from 'kovan-state/stores/device';
import { EnvStore } from 'kovan-state/stores/env';
import { NavStore } from 'kovan-state/stores/nav';
import { StorageStore } from 'kovan-state/stores/storage';
import { HomeConfigStore } from './HomeConfigStore';
import { WebStore } from './web';
import { WrapStore } from './wrap';

/** Registers the stores that every other store relies on. */
export function registerBaseStores() {
  rootStore.addMulti({
    nav: new NavStore(),
    boot: new BootStore(),
    config: new HomeConfigStore(),
    env: new EnvStore(),
    device: new DeviceStore(),
    storage: new StorageStore(),
    dev: new DevStore(),
  });
}

export function registerCoreStores() {
  rootStore.addMulti({
    web: new WebStore(),
    wrap: new WrapStore(),
  });
}
