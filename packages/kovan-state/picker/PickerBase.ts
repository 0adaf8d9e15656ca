import { rootStore } from '../rootStore';
import type { Lists } from './columns';

type Preset = string | number;

/** A picker that is used in several places: what it offers, where it opens, and what its answer is. */
export class PickerBase {
  list: Lists = [];
  /** Where it opens: a position, or a text or position for each column. */
  value: Preset | readonly Preset[] | undefined;
  defaultValue: Preset | readonly Preset[] | undefined;
  /** Several columns. */
  multi = false;

  /** From the choice, the position of one wheel or the texts of several, to the value. */
  map(choice: any): any {
    return choice;
  }

  callback(value: any): any {
    return value;
  }

  /** `text` is the title of the wheel. Cancelling rejects. */
  async pickerWith({ text = '' }: any = {}): Promise<any> {
    const preset = this.value ?? this.defaultValue;
    return this.callback(this.map(await rootStore.picker.pickerList(this.list, preset, this.multi, text)));
  }

  resolve<T>(value: T): Promise<T> {
    return Promise.resolve(value);
  }
}
