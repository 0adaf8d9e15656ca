import { Failure, markHandled } from 'kovan-util/failure';
import { observableRef } from 'mobx';
import { Base } from '../Base';
import { type Columns, chosenTexts, columnsOf, type PickerOptions, toPositions } from '../picker/columns';
import { dateColumns, formatDateParts } from '../picker/dates';

declare module '../rootStore' {
  interface Stores {
    picker: PickerStore;
  }
}

type Preset = string | number;

interface DateOptions {
  defaultValue?: string;
  /** Whether to resolve to a string instead of numbers. */
  enableString?: boolean;
  fromYear?: number;
  title?: string;
}

export interface Wheels {
  title: string;
  columns: Columns;
  positions: number[];
  choose(positions: number[]): void;
}

/**
 * The picker at the bottom of the screen. `open` resolves to the choice, and rejects without a message if the
 * picker is closed.
 */
export class PickerStore extends Base {
  @observableRef accessor wheels: Wheels | undefined;
  #rejectChoice: (() => void) | undefined;

  /**
   * Opens the picker and resolves to the chosen index of each column. Cancels a picker that is still open.
   */
  open(columns: Columns, preset: readonly Preset[] = [], title = ''): Promise<number[]> {
    this.cancel();
    this.dismissKeyboard();
    const { mask } = this.rootStore;
    const choice = new Promise<number[]>((resolve, reject) => {
      this.#rejectChoice = () => reject(new Failure());
      this.wheels = {
        title,
        columns,
        positions: toPositions(columns, preset),
        choose: (positions) => {
          resolve(positions);
          this.cancel();
        },
      };
    });
    mask.setHardwareBackPress(this.cancel);
    mask.show();
    return markHandled(choice);
  }

  cancel() {
    if (!this.wheels) return;
    this.wheels = undefined;
    this.rootStore.mask.setHardwareBackPress();
    this.rootStore.mask.hide();
    this.#rejectChoice?.();
  }

  resetUser() {
    this.cancel();
  }

  /**
   * Opens the picker. Resolves to the chosen index, or if `multi` is true, to the chosen text of each column.
   */
  pickerList(texts: readonly string[], position?: Preset): Promise<number>;
  pickerList(lists: PickerOptions, preset: readonly Preset[] | undefined, multi: true): Promise<string[]>;
  pickerList(
    lists: PickerOptions,
    preset?: Preset | readonly Preset[],
    multi?: boolean,
    title?: string,
  ): Promise<any>;
  pickerList(lists: PickerOptions, preset: Preset | readonly Preset[] = [], multi = false, title = '') {
    const columns = columnsOf(multi ? lists : [lists as readonly string[]]);
    const choice = this.open(columns, [preset].flat(), title);
    return markHandled(choice.then((positions) => (multi ? chosenTexts(columns, positions) : positions[0])));
  }

  date(options: DateOptions & { enableString: true }): Promise<string>;
  date(options?: DateOptions): Promise<number[]>;
  date(options: DateOptions = {}) {
    return this.#date(options, false);
  }

  datetime(options: DateOptions & { enableString: true }): Promise<string>;
  datetime(options?: DateOptions): Promise<number[]>;
  datetime(options: DateOptions = {}) {
    return this.#date(options, true);
  }

  #date(
    { defaultValue, enableString, fromYear, title = '请选择' }: DateOptions,
    hasTime: boolean,
  ): Promise<any> {
    const { columns, preset, toDateParts } = dateColumns(defaultValue, fromYear, hasTime);
    const choice = this.open(columns, preset, title).then(toDateParts);
    return markHandled(choice.then((date) => (enableString ? formatDateParts(date) : date)));
  }
}
