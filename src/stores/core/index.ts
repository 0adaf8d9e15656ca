import { rootStore } from 'kovan-state/rootStore';
import { AreaStore } from 'kovan-state/stores/area';
import { BootStore } from 'kovan-state/stores/boot';
import { ConfigStore } from 'kovan-state/stores/config';
import { DevStore } from 'kovan-state/stores/dev';
import { DeviceStore } from 'kovan-state/stores/device';
import { EnvStore } from 'kovan-state/stores/env';
import { FaceStore } from 'kovan-state/stores/face';
import { FileStore } from 'kovan-state/stores/file';
import { GeoStore } from 'kovan-state/stores/geo';
import { MoneyStore } from 'kovan-state/stores/money';
import { NavStore } from 'kovan-state/stores/nav';
import { PickerStore } from 'kovan-state/stores/picker';
import { SettingStore } from 'kovan-state/stores/setting';
import { StorageStore } from 'kovan-state/stores/storage';
import { WebStore } from './web';
import { WrapStore } from './wrap';

/** What every other store relies on. */
export function registerBaseStores() {
  rootStore.addMulti({
    nav: new NavStore(),
    boot: new BootStore(),
    config: new ConfigStore(),
    setting: new SettingStore(),
    env: new EnvStore(),
    device: new DeviceStore(),
    geo: new GeoStore(),
    storage: new StorageStore(),
    file: new FileStore(),
    money: new MoneyStore(),
    face: new FaceStore(),
    dev: new DevStore(),
  });
}

export function registerCoreStores() {
  rootStore.addMulti({
    web: new WebStore(),
    wrap: new WrapStore(),
    picker: new PickerStore(),
    area: new AreaStore(),
  });
}
