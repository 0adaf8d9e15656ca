import { Failure, handled } from 'kovan-util/failure';
import { observableRef } from 'mobx';
import { Base } from '../Base';
import { type Columns, columnsOf, type Lists, positionsOf, textsAt } from '../picker/columns';
import { dateText, dateWheels } from '../picker/dates';

declare module '../rootStore' {
  interface Stores {
    picker: PickerStore;
  }
}

type Preset = string | number;

interface DateOptions {
  defaultValue?: string;
  /** Yes: the answer is a text, not the parts as numbers. */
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

/** The wheels at the foot of the screen. Whoever opens them awaits the choice; closing them rejects silently. */
export class PickerStore extends Base {
  @observableRef accessor wheels: Wheels | undefined;
  #drop: (() => void) | undefined;

  /** The chosen positions. Wheels that are still open give way. */
  open(columns: Columns, preset: readonly Preset[] = [], title = ''): Promise<number[]> {
    this.cancel();
    this.dismissKeyboard();
    const { mask } = this.rootStore;
    const choice = new Promise<number[]>((resolve, reject) => {
      this.#drop = () => reject(new Failure());
      this.wheels = {
        title,
        columns,
        positions: positionsOf(columns, preset),
        choose: (positions) => {
          resolve(positions);
          this.cancel();
        },
      };
    });
    mask.setHardwareBackPress(this.cancel);
    mask.show();
    return handled(choice);
  }

  cancel() {
    if (!this.wheels) return;
    this.wheels = undefined;
    this.rootStore.mask.setHardwareBackPress();
    this.rootStore.mask.hide();
    this.#drop?.();
  }

  resetUser() {
    this.cancel();
  }

  /** One wheel answers the chosen position, several the chosen texts. */
  pickerList(texts: readonly string[], position?: Preset): Promise<number>;
  pickerList(lists: Lists, preset: readonly Preset[] | undefined, multi: true): Promise<string[]>;
  pickerList(
    lists: Lists,
    preset?: Preset | readonly Preset[],
    multi?: boolean,
    title?: string,
  ): Promise<any>;
  pickerList(lists: Lists, preset: Preset | readonly Preset[] = [], multi = false, title = '') {
    const columns = columnsOf(multi ? lists : [lists as readonly string[]]);
    const choice = this.open(columns, [preset].flat(), title);
    return handled(choice.then((positions) => (multi ? textsAt(columns, positions) : positions[0])));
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
    isTimed: boolean,
  ): Promise<any> {
    const { columns, preset, parts } = dateWheels(defaultValue, fromYear, isTimed);
    const choice = this.open(columns, preset, title).then(parts);
    return handled(choice.then((date) => (enableString ? dateText(date) : date)));
  }
}
