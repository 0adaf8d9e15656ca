import { PickerBase } from 'kovan-state/picker/PickerBase';
import { regionTable } from 'kovan-util/region';

/** Province, city and county in three linked wheels; answers their names. */
export class Area extends PickerBase {
  override value = ['福建省', '厦门市', '思明区'];
  override multi = true;

  /** Opens at these three names, else where it was opened last. */
  override async pickerWith(names: string[] = []): Promise<[string, string, string]> {
    const given = names.filter(Boolean);
    if (given.length === 3) this.value = given;
    if (!this.list.length) this.list = regionTable.getNames();
    return super.pickerWith({ text: '选择地区' });
  }
}

export const areaPicker = new Area();
