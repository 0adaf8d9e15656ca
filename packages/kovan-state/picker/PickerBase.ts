import { rootStore } from '../rootStore';
import type { PickerOptions } from './columns';

type Preset = string | number;

/** Base class of reusable pickers: defines their options, preselection and result. */
export class PickerBase {
  list: PickerOptions = [];
  /**
   * The preselected option: its index or text, or an array with one of these for each column. If unset,
   * `defaultValue` is used.
   */
  value: Preset | readonly Preset[] | undefined;
  defaultValue: Preset | readonly Preset[] | undefined;
  /** Whether there are several columns. */
  multi = false;

  /**
   * Converts the user's choice to the picker's value. `choice` is an index if there is one column, or the
   * chosen text of each column if there are several.
   */
  map(choice: any): any {
    return choice;
  }

  callback(value: any): any {
    return value;
  }

  /** Opens the picker with `text` as its title. Rejects if it is cancelled. */
  async pickerWith({ text = '' }: any = {}): Promise<any> {
    const preset = this.value ?? this.defaultValue;
    return this.callback(this.map(await rootStore.picker.pickerList(this.list, preset, this.multi, text)));
  }

  resolve<T>(value: T): Promise<T> {
    return Promise.resolve(value);
  }
}
