import { rootStore } from 'kovan-state/rootStore';
import { FaceStore } from 'kovan-state/stores/face';
import { FileStore } from 'kovan-state/stores/file';
import { GeoStore } from 'kovan-state/stores/geo';
import { MoneyStore } from 'kovan-state/stores/money';
import { PickerStore } from 'kovan-state/stores/picker';
import { SettingStore } from 'kovan-state/stores/setting';

/** What every store of the work relies on, and the sign-in screen does without. */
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
