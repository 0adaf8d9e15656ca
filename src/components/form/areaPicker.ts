import { PickerBase } from 'kovan-state/picker/PickerBase';
import { rootStore } from 'kovan-state/rootStore';
import type { AreaFields } from 'kovan-util/region';
import { loadRegions } from 'kovan-util/regionLazy';

/** Picker for a province, city and county on three linked wheels. `pickerWith` resolves to their names. */
export class Area extends PickerBase {
  override value = ['福建省', '厦门市', '思明区'];
  override multi = true;

  /** Preselects `names` if all three are given. Otherwise, keeps the previous preselection. */
  override async pickerWith(names: string[] = []): Promise<[string, string, string]> {
    const given = names.filter(Boolean);
    if (given.length === 3) this.value = given;
    if (!this.list.length) this.list = (await loadRegions()).getNames();
    return super.pickerWith({ text: '选择地区' });
  }
}

export const areaPicker = new Area();

/**
 * Opens the area picker with the record's area selected. Resolves to the names and ids of the chosen area.
 */
export async function pickArea(record: AreaFields) {
  const regions = await loadRegions().catch(rootStore.alert.rejectWith);
  const names = await areaPicker.pickerWith(regions.areaText(record).split('-'));
  const [province_id, city_id, county_id] = regions.getIdsByName(...names);
  const [province_name, city_name, county_name] = names;
  return { province_name, city_name, county_name, province_id, city_id, county_id };
}
