import { rootStore } from 'kovan-state/rootStore';
import { FaceStore } from 'kovan-state/stores/face';
import { FileStore } from 'kovan-state/stores/file';
import { GeoStore } from 'kovan-state/stores/geo';
import { MoneyStore } from 'kovan-state/stores/money';
import { PickerStore } from 'kovan-state/stores/picker';
import { SettingStore } from 'kovan-state/stores/setting';

/** Registers the stores that all others rely on after the sign-in. The sign-in screen doesn't need them. */
export function registerCommonStores() {
  rootStore.addMulti({
    setting: new SettingStore(),
    geo: new GeoStore(),
    file: new FileStore(),
    money: new MoneyStore(),
    face: new FaceStore(),
    picker: new PickerStore(),
  });
}
