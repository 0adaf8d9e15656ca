import { PickerBase } from 'kovan-state/picker/PickerBase';

type Chosen = number | string;

/** Returns the whole numbers from `first` to `last` as strings, or only `chosen` if the range is empty. */
function numbersBetween(first: number, last: number, chosen: Chosen): string[] {
  const count = Math.floor(last) - first + 1;
  return count > 0 ? Array.from({ length: count }, (_, at) => String(first + at)) : [String(chosen)];
}

/**
 * Picker for a whole number that opens at the current one. Resolves to a string; rejects if the manager
 * cancels.
 */
export class PickerNumber extends PickerBase {
  /** The `from` of the last call of `pickerWithFrom`. Kept for code outside this repository. */
  from = 0;

  #pick(first: number, last: number, chosen: Chosen, text: string): Promise<string> {
    const texts = numbersBetween(first, last, chosen);
    this.list = texts;
    this.value = Math.max(0, texts.indexOf(String(chosen)));
    return super.pickerWith({ text });
  }

  override callback(at: number): string {
    return String(this.list[at]);
  }

  /** Picks a number from 1 to `count`. Kept for code outside this repository. */
  override pickerWith(chosen: Chosen = 0, count = 100, text = '') {
    return this.#pick(1, count, chosen, text);
  }

  pickerWithFrom(chosen: Chosen = 0, from = 0, to = 100, text = '') {
    this.from = from;
    return this.#pick(from, to, chosen, text);
  }
}

export default new PickerNumber();
